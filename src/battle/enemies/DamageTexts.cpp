#include "battle/enemies/DamageTexts.h"

#include "engine/interface/Label.h"

LISTED(DamageTexts)

// Blows against a boss are often less than a point, which mustn't read as none.
void DamageTexts::show(float damage) {
	const int whole = static_cast<int>(damage), tenths = static_cast<int>(damage * 10) % 10;
	next()->findBelow<Label>()->setText(whole < 10 && tenths > 0 ? joined("-", whole, ".", tenths)
	                                                             : joined("-", whole));
}
