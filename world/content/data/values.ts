import { content, say } from '../declare';

export default content({
  values: {
    // Sounds and things that fly
    10515: 40, // percent by which important sounds hush the others
    63005: 50,
    190001: [1, 11001], // gains from these sources fly to the bag,
    190002: ['TICKET'], // and these kinds from anywhere

    // Places and servers
    86513: {
      Morvik: say('官方', 'Official'),
      taiwan: say('台港澳', 'Taiwan, Hong Kong, Macao'),
      global: say('国际', 'Global'),
    }, // areas of the platforms
    10899: [{ region: 'Morvik', value: '1;10_20' }], // platforms and their servers
    203715: [1], // servers with the peak match
    82601: '2020-01-01 00:00:00|2020-01-02 00:00:00', // while nobody may change texts
  },
});
