#include "hall/screen/FewMarks.h"

#include "core/Player.h"
#include "engine/interface/RectGraphic.h"
#include "hall/screen/LevelArrival.h"

LISTED(FewMarks)

namespace {
// Some marks are hidden by what lies in them.
bool isOn(const Ref<Object>& mark) {
	return std::ranges::any_of(mark->findAllBelow<RectGraphic>(), &RectGraphic::isLive);
}
} // namespace

// Who shows a mark by its switch must find that as they left it, so the others shrink to nothing.
void FewMarks::lateUpdate() {
	constexpr int most = 3;
	const bool isNew = Player::instance().tutManager.m_isTutorial || LevelArrival::isFirstEvening();
	int seen = 0;
	for (const Ref<Object>& mark : m_marks) {
		const bool isSeen = !isNew || (isOn(mark) && ++seen <= most);
		mark->setLocalScale(isSeen ? Vec3{1, 1, 1} : Vec3{0, 0, 1});
	}
}
