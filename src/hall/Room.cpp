/*
 * Turns hero ids into figures and keeps two lists of them, one of active heroes and one of heroes
 * from storage. Ids given in bulk pass through absentAndFree() first, and every new figure goes
 * through admit(), which also notes its name label. Each frame update() applies the player's
 * nameplate setting and, while names are shown, fades those that overlap.
 */
#include "hall/Room.h"

#include "core/Player.h"
#include "engine/base/SharedArea.h"
#include "engine/interface/Label.h"

LISTED(Room)

namespace {
Ref<CatData> ownedHero(int id) { return Player::instance().cats.getCat(id); }

// The figure may be the one that asked to go, so it lives until the frame is over.
void dismiss(Ref<Cat> cat) {
	if (!cat) return;
	cat->object()->setActive(false);
	destroy(cat->object());
}

// What a name takes of the world, whichever way its bearer goes.
Rect writtenArea(const Label& name) {
	const float scale = std::abs(name.object()->scale().x);
	return Rect::around(name.object()->position().xy(), name.layout().size() * scale);
}
} // namespace

void Room::RefreshCats(const std::vector<int>& catIds) {
	// This has to come first: absentAndFree() leaves out heroes who have a figure, so the old
	// figures would keep their heroes from being added again.
	ClearAll();
	for (const int id : absentAndFree(catIds)) AddCat(id);
}

void Room::RefreshExtraCats(const std::vector<int>& catIds) {
	for (const int id : absentAndFree(catIds)) {
		// Checked before each figure: with seven in the room and five heroes free, three are
		// added.
		if (totalCats() >= s_fullRoom) return;
		AddInactiveCat(id);
	}
}

void Room::AddCat(int id) { admit(Cat::Instantiate(ownedHero(id)), cats); }

void Room::AddInactiveCat(int id) { admit(Cat::Instantiate(ownedHero(id)), inactiveCats); }

void Room::ClearAll() {
	for (const Ref<Cat>& cat : std::exchange(cats, {})) dismiss(cat);
}

void Room::UpdateNameplateVisibility(bool show) {
	std::erase_if(catNameTexts, [](const Ref<Label>& name) { return !name; });
	for (const Ref<Label>& name : catNameTexts) name->setEnabled(show);
}

void Room::update() {
	const bool show = Player::instance().m_showCatNameplates;
	// The labels are switched only when the setting changes, not every frame.
	if (std::exchange(lastNamePlateBool, show) != show) UpdateNameplateVisibility(show);
	if (show) keepNamesApart();
}

// Where names meet, the one further back fades until its bearer has gone on.
void Room::keepNamesApart() {
	constexpr float fadingSeconds = 0.25f;
	// A frame of 0.025 seconds gives a step of 0.1, so a full fade takes ten such frames.
	const float step = static_cast<float>(Time::frame()) / fadingSeconds;
	std::erase_if(catNameTexts, [](const Ref<Label>& name) { return !name; });
	// The lowest on the screen comes first and so claims its area first. Being stable, the sort
	// keeps names of equal height in their order from frame to frame.
	std::ranges::stable_sort(catNameTexts, {}, [](const Ref<Label>& name) { return name->object()->position().y; });
	std::vector<Rect> taken;
	for (const Ref<Label>& name : catNameTexts) {
		if (!name->isLive()) continue;
		const Rect area = writtenArea(*name);
		const bool isFree = std::ranges::none_of(taken, [&](const Rect& other) { return sharedArea(area, other) > 0; });
		name->setAlpha(clamp01(name->alpha() + (isFree ? step : -step)));
		// A fading name claims no area: if B overlaps A, and C overlaps only B, then C stays
		// visible.
		if (isFree) taken.push_back(area);
	}
}

void Room::admit(Ref<Cat> cat, std::vector<Ref<Cat>>& list) {
	cat->object()->setName("Cat " + cat->catName->text());
	list.push_back(cat);
	catNameTexts.push_back(cat->catName);
	// Called last, so an override finds the figure already in its list.
	NewCatAdded(cat);
}

std::vector<int> Room::absentAndFree(const std::vector<int>& catIds) const {
	const std::vector<int> away = Player::instance().cats.getUnavilableCatIDs();
	// Starts with the heroes who are away and then collects each id it meets. With 7 away, {4, 4,
	// 7} yields only 4.
	std::set<int> passed(away.begin(), away.end());
	std::vector<int> free;
	for (const int id : catIds)
		if (passed.insert(id).second && !getCatFromAll(id)) free.push_back(id);
	return free;
}

Ref<Cat> Room::figureOf(int id, const std::vector<Ref<Cat>>& list) {
	const auto found = std::ranges::find_if(list, [id](const Ref<Cat>& cat) { return cat && cat->catDataID == id; });
	return found == list.end() ? Ref<Cat>() : *found;
}

void Room::remove(int id, std::vector<Ref<Cat>>& list) {
	// This reference keeps hold of the figure after it has left the list. For an unknown id it is
	// empty, and dismiss() then does nothing.
	const Ref<Cat> cat = figureOf(id, list);
	std::erase(list, cat);
	dismiss(cat);
}
