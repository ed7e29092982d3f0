#pragma once

class Object;

// Puts a bubble right below what it speaks of, or above it where the screen ends there.
void standBeside(Object& bubble, const Object& thing);

// The screen, as the sheet on which all that lies over a scene stands. Things may stand in groups that have no size.
const Object& sheetBelow(const Object& thing);
