/*
 * Draws one traveller or guest with an icon for the gender, the age and, if known, the proof of
 * identity.
 */
import { Mars, Venus } from 'lucide-preact';
import type { BookingMember } from '../models/booking_detail';
import '../../../lib/views/portrait.css';

/** Somebody who travels or stays. */
export function Member({ member }: { member: BookingMember }) {
  const { name, gender, age, proof_type, proof_id } = member;
  // Only a capital "M" counts; "m" or a missing gender gets the other icon.
  const isMale = gender === 'M';
  // Dropping empty parts avoids a stray colon, and with neither part the line is left out.
  const proof = [proof_type, proof_id].filter(Boolean).join(': ');
  return (
    <li class="contact">
      <span class={`avatar ${isMale ? 't4' : 't5'}`}>{isMale ? <Mars /> : <Venus />}</span>
      <div class="contact-text">
        <b>{name}</b>
        <p class="row-line">
          GENDER: {gender}&emsp;AGE: {age}
        </p>
        {proof && <p class="row-line wrap">{proof}</p>}
      </div>
    </li>
  );
}
