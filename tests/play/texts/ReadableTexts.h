#pragma once

// Fails the test for every text on the screen that can't be read well, in any language that the game speaks.
void expectReadableTexts();
