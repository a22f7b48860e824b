/** Stands for "Take Action" wherever it is offered. A plain pencil edits. */
export { SquarePen as TakeAction } from 'lucide-preact';
