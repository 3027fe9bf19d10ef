/** The numbers and operators that wait for their turn. */
export const numArr: number[] = [];
export const charArr: string[] = [];
export const numeric = /^\d+(\.\d+)?$/;

/**
 * Works out a formula of numbers, "lv" for the level, + - * / and brackets. A number counts once an operator or bracket
 * follows it, so formulas end with "@" or ")". Fractions come as text with the given decimals.
 */
export function calSkillDesTool(formula: string, level: number, decimals = 1): number | string {
  numArr.length = 0;
  charArr.length = 0;
  const text = formula.replace(/lv|LV/g, String(level));
  let begin = 0;
  for (let i = 0; i < text.length; i++) {
    if ('0123456789.'.includes(text[i])) continue;
    const operand = text.slice(begin, i);
    if (numeric.test(operand)) numArr.push(Number(operand));
    begin = i + 1;
    takeOperator(text[i]);
  }
  while (charArr.length > 0) applyTop();
  const [result] = numArr;
  return !result || Number.isInteger(result) ? result : result.toFixed(decimals);
}

function takeOperator(operator: string) {
  while (charArr.length > 0 && isPop(operator, charArr[charArr.length - 1])) applyTop();
  if (operator === ')') {
    while (charArr.length > 0 && charArr[charArr.length - 1] !== '(') applyTop();
    charArr.pop();
  } else if (operator !== '@') charArr.push(operator);
}

function applyTop() {
  const operator = charArr.pop()!;
  const right = numArr.pop()!;
  const left = numArr.pop()!;
  handleCalculation(left, right, operator);
}

/** Whether the operator on top of the stack comes before the new one. */
export function isPop(operator: string, top: string): boolean {
  if (operator === '+' || operator === '-') return '+-*/'.includes(top);
  return (operator === '*' || operator === '/') && '*/'.includes(top);
}

export function handleCalculation(left: number, right: number, operator: string) {
  if (operator === '+') numArr.push(left + right);
  else if (operator === '-') numArr.push(left - right);
  else if (operator === '*') numArr.push(left * right);
  else if (operator === '/') numArr.push(left / right);
}
