// A phone shows its keyboard only for a field of the page, and some only as a finger leaves the screen. This field lies unseen above
// the game's own and has the same text, so all that a keyboard does works: accents, corrected words, pasting.
{
  const field = document.getElementById('field'), canvas = document.getElementById('canvas');
  let isOpen = false, isAsked = false, isMine = false, isCovering = false, line = 0;

  function focus(isWanted) {
    isMine = true; // what happens to the field now isn't the player's doing
    field.blur();
    if (isWanted) field.focus({preventScroll: true});
    isMine = false;
  }

  /// The game's picture moves up when the keyboard would cover the line that is written on.
  function makeRoom() {
    const below = isOpen ? line * canvas.clientHeight + canvas.clientWidth / 16 - visualViewport.height : 0;
    canvas.style.translate = below > 0 ? `0 ${-below}px` : '';
  }

  Module.keyboard = {
    /// The game's field has this text, at a part of the picture's height.
    show(text, isAllSelected, place) {
      isOpen = true;
      line = place;
      if (document.activeElement !== field) {
        focus(true);
        isAsked = true; // if it doesn't come now, it does after the touch
      }
      if (field.value !== text) field.value = text;
      if (isAllSelected) field.select();
      makeRoom();
    },
    hide() {
      isOpen = isAsked = false;
      focus(false);
      makeRoom();
    },
    expect() { isAsked = true; },
  };

  // The window hears of a touch last: the game has answered it by then.
  for (const event of ['touchend', 'mouseup'])
    addEventListener(event, () => {
      if (!isAsked) return;
      isAsked = false;
      focus(true);
      const longestWait = 3000;
      if (!isOpen) setTimeout(() => isOpen || focus(false), longestWait);
    });
  canvas.addEventListener('mousedown', event => event.preventDefault()); // it would take the keys from the field

  field.addEventListener('input', () => Module.ccall('Take_Written', null, ['string'], [field.value]));
  field.form.addEventListener('submit', event => {
    event.preventDefault();
    Module._Take_Done();
  });
  field.addEventListener('blur', () => {
    if (isOpen && !isMine && document.hasFocus()) Module._Take_Done(); // an iPhone's own "Done" only closes the keyboard
  });
  visualViewport.addEventListener('resize', () => {
    const wasCovering = isCovering;
    isCovering = visualViewport.height < canvas.clientHeight - 1;
    // Android's back button puts the keyboard away, but stays at the field: then a touch would not bring it again.
    if (wasCovering && !isCovering && document.activeElement === field) focus(false);
    if (!isCovering) scrollTo(0, 0); // an iPhone moves the page for its keyboard, and may leave it there
    makeRoom();
  });

  // The game has Escape; all other keys are the field's and the browser's.
  for (const event of ['keydown', 'keypress', 'keyup'])
    addEventListener(event, key => key.key === 'Escape' || key.stopImmediatePropagation(), true);
}
