import { spawn } from 'node:child_process';

/** Everything that must hold before a change lands. What needs no built application is looked at side by side. */
const COMPROBACIONES: Record<string, string> = {
  Formato: 'prettier --check --log-level warn .',
  Reglas: 'npm run --silent lint',
  Tipos: 'npm run --silent types',
  'Servidor y reglas puras': 'npm run --silent test:server',
  'Servicios del cliente': 'npm run --silent test:unit',
  Construcción: 'npm run --silent build',
};

/** Runs one check; what it says is shown only when it fails, in one piece. */
function comprobar([nombre, orden]: [string, string]): Promise<boolean> {
  const inicio = Date.now();
  const proceso = spawn(orden, { shell: true, stdio: ['ignore', 'pipe', 'pipe'] });
  let texto = '';
  for (const salida of [proceso.stdout, proceso.stderr]) {
    salida.setEncoding('utf8').on('data', (parte: string) => (texto += parte));
  }
  return new Promise((listo) =>
    proceso.once('close', (codigo) => {
      const segundos = ((Date.now() - inicio) / 1000).toFixed(0);
      if (codigo === 0) console.log(`✔ ${nombre} (${segundos} s)`);
      else console.error(`\n✖ ${nombre}: «${orden}»\n${texto}`);
      listo(codigo === 0);
    }),
  );
}

const resultados = await Promise.all(Object.entries(COMPROBACIONES).map(comprobar));
if (resultados.includes(false)) process.exit(1);

console.log('\n▶ Recorridos en el navegador');
const recorridos = spawn('playwright test --retries=1', { shell: true, stdio: 'inherit' });
recorridos.once('close', (codigo) => process.exit(codigo ?? 1));
