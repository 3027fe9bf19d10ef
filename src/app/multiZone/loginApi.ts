import { settings } from '../settings';

/** Request templates of the login web service, which differ by host and edition only. */
export function loginApi(host: string, edition: string) {
  const client = `${host}/login/v2/tavrin/${edition}/client`;
  const device = `publisher=${settings.publisherCode}&imei=$1&gid=$2&pid=$3&clientVersion=$4`;
  return {
    guide: `${client}/login/guide?${device}&serverVersion=$5&token=$6&os=$7&qywxUid=$8`,
    servers: `${client}/main/servers?${device}&serverVersion=$5&os=$6&sign=$7&time=$8&account=$9&zoneId=&qywxUid=`,
    roles: `${client}/main/roles?${device}&os=$5&account=$6&sign=$7&time=$8`,
    check: `${client}/login/check?${device}&os=$5&sign=$6&time=$7&account=$8&cdn=true&serverId=$9&serverVersion=$11&qywxUid=$12`,
    roleCheck: `${client}/role/check`,
  };
}
