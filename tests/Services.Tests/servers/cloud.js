// Stands in for a real cloud on this computer: tables, objects and an identity pool, until it is stopped.
//   npm start
//   node cloud.js TABLES-PORT OBJECTS-PORT IDENTITY-PORT FOLDER-OF-THE-OBJECTS (a port of 0: any that is free)
const crypto = require('node:crypto');
const fs = require('node:fs');
const http = require('node:http');
const os = require('node:os');
const path = require('node:path');
const dynalite = require('dynalite');
const S3rver = require('s3rver');

const host = '127.0.0.1';
const ports = [0, 1, 2].map(i => Number(process.argv[i + 2] ?? 8700 + i));
const directory = process.argv[5] ?? fs.mkdtempSync(path.join(os.tmpdir(), 'marrowbloom-objects-'));

// the only key and secret that the objects' server takes
const key = 'S3RVER';

const operations = {
    'AWSCognitoIdentityService.GetId': asked =>
        asked.IdentityPoolId && { IdentityId: `${asked.IdentityPoolId.split(':')[0]}:${crypto.randomUUID()}` },
    'AWSCognitoIdentityService.GetCredentialsForIdentity': asked => asked.IdentityId && {
        Credentials:
            { AccessKeyId: key, SecretKey: key, SessionToken: 't', Expiration: Math.floor(Date.now() / 1000) + 3600.5 },
    },
};

async function answer(request, response) {
    let body = '';
    for await (const piece of request)
        body += piece;
    const reply = request.headers['content-type'] === 'application/x-amz-json-1.1'
        && operations[request.headers['x-amz-target']]?.(JSON.parse(body));
    response.writeHead(reply ? 200 : 400).end(reply ? JSON.stringify(reply) : '');
}

const listen = (server, port) =>
    new Promise(listens => server.listen(port, host, () => listens(server.address())));

Promise.all([
    listen(dynalite({ createTableMs: 0 }), ports[0]),
    new S3rver({ address: host, port: ports[1], directory, silent: true }).run(),
    listen(http.createServer(answer), ports[2]),
]).then(([tables, objects, identity]) =>
    console.log(`These settings lead to it, with the key and the secret ${key}:
TablesUrl\thttp://${host}:${tables.port}
ObjectsUrl\thttp://${host}:${objects.port}
IdentityUrl\thttp://${host}:${identity.port}`));
