/*
 * Shows the rating faces twice on one state, to choose and to display, with a comment field below.
 */
import { useState } from 'react';

import { CommentInput } from '@/components/CommentInput';
import type { GalleryEntry } from '@/components/Gallery/types';

import { RatingFaces } from '.';

function Feedback() {
  // Starts at 3. Pressing the third face again gives 0, which also removes the face from the
  // display line.
  const [rating, setRating] = useState(3);
  const [comment, setComment] = useState('');
  return (
    <>
      <RatingFaces
        label="How was your shift?"
        currentRating={rating}
        onChange={(next) => setRating(next === rating ? 0 : next)}
      />
      <RatingFaces isDisplayOnly label="Shift rating" currentRating={rating} />
      <CommentInput label="What made it so?" value={comment} onChange={setComment} />
    </>
  );
}

export default { title: 'Rating and comment', render: Feedback } satisfies GalleryEntry;
