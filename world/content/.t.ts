const s=Date.now();
const b = await import('./build.ts');
console.log('import', Date.now()-s);
for (let i=0;i<3;i++){const t=Date.now(); b.writeConfig('/tmp/cb/out'); console.log('write', Date.now()-t);}
