import { CustomerActionable } from './customer_actionable';
import { CustomerBook } from './customer_book';
import { CustomerEditable } from './customer_editable';
import { CustomerQUARNAction } from './customer_quarn_action';

/** The customer book: customers are searched, looked at, and acted on through three forms. */
export class Customers extends CustomerQUARNAction(CustomerEditable(CustomerActionable(CustomerBook))) {}
