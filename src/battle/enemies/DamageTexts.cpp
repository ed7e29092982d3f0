#include "battle/enemies/DamageTexts.h"

#include "core/ZevUtil.h"
#include "engine/interface/Label.h"

LISTED(DamageTexts)

namespace {
// Where the next number appears: from the top down and from side to side, so that two never run into one.
Vec2 placeInTurn(int turn) { return {turn % 2 == 0 ? -0.25f : 0.25f, 0.5f * static_cast<float>(1 - turn % 3)}; }
} // namespace

void DamageTexts::show(float damage) {
	const Ref<Object> number = next();
	number->setLocalPosition(m_room * placeInTurn(number->siblingIndex()));
	number->findBelow<Label>()->setText("-" + ZevUtil::displayNumber(static_cast<int>(damage)));
}
