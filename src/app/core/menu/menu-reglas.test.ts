import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
import { MenuOption } from './menu-option.ts';
import { barraMovil, menuVisible, opcionPermitida, todosLosItems } from './menu-reglas.ts';

interface Caso {
  permisos?: string[] | 'todos';
  modulos?: string[];
  esSuperadmin?: boolean;
}

/** The menu's question for a user and a company; absent `modulos` stands for a company without a list. */
function permitida({ permisos = 'todos', modulos, esSuperadmin = false }: Caso) {
  const visor = {
    hasAlguno: (ids: readonly string[]) => permisos === 'todos' || ids.some((id) => permisos.includes(id)),
    moduloActivo: (id: string) => modulos?.includes(id) ?? true,
    esSuperadmin,
    modoNutricion: modulos?.includes('nutricion') ?? false,
  };
  return (option: MenuOption) => opcionPermitida(option, visor);
}

const ofrecidas = (caso: Caso) =>
  todosLosItems
    .map((item) => item.option)
    .filter(permitida(caso))
    .join(' ');

describe('what the menus offer', () => {
  const casos: [string, Caso, string][] = [
    [
      'the owner of a company that only sells',
      { modulos: ['ventas', 'caja'] },
      'inicio ventas cierrecaja facturacion inventario traspasos catalogos crm reportes auditorias configuracion ticket',
    ],
    ['a collaborator without rights', { permisos: [] }, 'inicio catalogos crm ticket'],
    ['one right is enough', { permisos: ['ventas.devolver'] }, 'inicio ventas catalogos crm ticket'],
    ['who sees customers', { permisos: ['cli.ver'] }, 'inicio catalogos clientes crm ticket'],
    [
      'who sees customers, in a nutrition practice',
      { permisos: ['cli.ver'], modulos: ['nutricion', 'clientes'] },
      'inicio pacientes ticket',
    ],
    [
      'the owner of a nutrition practice',
      { modulos: ['nutricion', 'calendario', 'ventas'] },
      'inicio pacientes calendario configuracion ticket',
    ],
    ['the operator', { permisos: [], esSuperadmin: true }, 'inicio catalogos crm ticket errores'],
  ];
  for (const [nombre, caso, esperado] of casos) {
    it(nombre, () => assert.equal(ofrecidas(caso), esperado));
  }

  it('never refuses a view without an entry', () => {
    for (const option of [MenuOption.CUENTA, MenuOption.PACIENTE_DETALLE, MenuOption.SALIR]) {
      assert.ok(permitida({ permisos: [] })(option));
    }
  });

  it('shows no group without entries, and no groups to a nutrition practice', () => {
    const deVentas = menuVisible(permitida({ permisos: ['ventas.ver'] }), false);
    assert.deepEqual(
      deVentas.grupos.map(({ cat, items }) => [cat.id, items.length]),
      [
        ['ventas', 1],
        ['inventario', 1],
        ['clientes', 1],
      ],
    );
    const nutricion = menuVisible(permitida({ modulos: ['nutricion', 'calendario'] }), true);
    assert.deepEqual(
      [nutricion.grupos.length, nutricion.sueltos.map((item) => item.option)],
      [0, ['inicio', 'pacientes', 'calendario']],
    );
  });

  it('splits the bar round the charge button', () => {
    const lados = (permisos: Caso['permisos']) => {
      const { izquierda, derecha } = barraMovil(permitida({ permisos }));
      return [izquierda, derecha].map((lado) => lado.map((item) => item.option).join(' '));
    };
    assert.deepEqual(lados('todos'), ['inventario ventas', 'cierrecaja']);
    assert.deepEqual(lados(['ventas.crear', 'caja.ver']), ['ventas', 'cierrecaja']);
    assert.deepEqual(lados(['caja.ver']), ['cierrecaja', '']);
    assert.deepEqual(lados([]), ['', '']);
  });
});
