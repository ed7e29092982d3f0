/*
 * Fills the hall with figures of the player's heroes and keeps them busy. At the start and
 * whenever a hero is added or removed, refresh compares the figures with the roster, and a new
 * figure gets a place and a task of its own that runs live. m_takers runs parallel to m_places and
 * records who has claimed which place; both the first position and the goal of a stroll come from
 * takePlace, so two heroes don't head for the same spot. Taps arrive in clicked and end in a line
 * of speech or in the offer to evolve.
 */
#include "hall/HallHeroes.h"

#include "app/startup/LoadNewPlayerManager.h"
#include "core/Player.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Label.h"
#include "engine/interface/TouchBox.h"
#include "engine/scene/Time.h"
#include "frame/sound/SoundManager.h"
#include "frame/texts/ReadXML.h"
#include "heroes/IceboxLimit.h"
#include "heroes/definitions/CatType.h"
#include "heroes/view/CatDialogNotif.h"

LISTED(HallHeroes)

void HallHeroes::started() {
	// Has to come before refresh, because takePlace looks up m_takers by the index of a place.
	m_takers.resize(m_places.size());
	// Done before the listeners are added, so the first heroes come in with the one refresh below.
	if (Player::instance().cats.getAllCatsIDs().empty()) LoadNewPlayerManager::AddFirstHeroes();
	IceboxLimit().SetStartLimit();
	Player::instance().cats.OnCatAdded.add(this, &HallHeroes::refresh);
	Player::instance().cats.OnCatRemoved.add(this, &HallHeroes::refresh);
	refresh();
	start(chat());
}

// Those who live in the hall come first, then as many from storage as there is room for.
void HallHeroes::refresh() {
	std::vector<int> home = Player::instance().cats.getAllCatsIDs();
	const std::vector<int> away = Player::instance().cats.getUnavilableCatIDs();
	std::erase_if(home, [&](int id) { return std::ranges::count(away, id) > 0; });
	// With 12 places at most 8 heroes get in, which leaves 4 free. takePlace relies on this, since
	// it needs at least one free place to pick from.
	const std::size_t room = m_places.size() - 4; // so that there is somewhere to stroll to
	home.resize(std::min(home.size(), room));

	// Erasing an id from home does two things: it tells that the figure may stay, and it leaves in
	// home just the heroes who have no figure yet.
	std::erase_if(m_cats, [&](const Ref<Cat>& cat) {
		if (std::erase(home, cat->catDataID) > 0) return false;
		::destroyNow(cat->object());
		return true;
	});
	for (const int id : home) add(id);
}

// The parent is set before the position, because places are in this object's own units.
void HallHeroes::add(int id) {
	const Ref<Cat> cat = m_cats.emplace_back(Cat::InstantiateNoBehaviour(Player::instance().cats.getCat(id)));
	cat->object()->setName("Cat " + cat->catName->text());
	cat->setCatParent(object());
	cat->object()->setLocalPosition(takePlace(cat));
	cat->start(live(cat)); // as long as it is here
}

// Picks by chance among the most comfortable free places. Being in sight counts 2 and having elbow
// room 1, so a crowded place in sight (2) beats a lonely one out of sight (1). For comforts 1, 3,
// 3, 2 the list starts with the first place, is cleared at the second, and ends with the second
// and third.
Vec2 HallHeroes::takePlace(Ref<Cat> cat) {
	std::vector<std::size_t> best;
	int mostComfort = 0;
	for (std::size_t place = 0; place < m_places.size(); ++place) {
		// The hero's own place is still taken here, so a stroll leads somewhere else.
		if (m_takers[place]) continue;
		const int comfort = 2 * isInSight(place) + !isBesideOthers(place);
		if (comfort > mostComfort) best.clear();
		mostComfort = std::max(comfort, mostComfort);
		if (comfort == mostComfort) best.push_back(place);
	}
	const std::size_t chosen = m_chance.pick(best);
	// The old place is given up only once the new one is chosen. A new figure has none, and
	// nothing is replaced.
	std::ranges::replace(m_takers, cat, Ref<Cat>());
	m_takers[chosen] = cat;
	return m_places[chosen];
}

// Where no button hides the hero, and what it says can be read.
bool HallHeroes::isInSight(std::size_t place) const {
	constexpr float fromTheEdge = 3;
	// The sight is in world units, so the place is converted first. Only x matters: a sight from
	// -9 to 9 leaves places between -6 and 6.
	const Rect sight = Camera::main()->sight();
	const float x = object()->placement().apply(m_places[place]).x;
	return x > sight.x + fromTheEdge && x < sight.right() - fromTheEdge;
}

// Where names and faces would hide each other.
bool HallHeroes::isBesideOthers(std::size_t place) const {
	// The place a hero is about to leave counts as well, so it prefers goals at least this far
	// from where it stands.
	constexpr float elbowRoom = 3.3f;
	for (std::size_t other = 0; other < m_places.size(); ++other) {
		if (m_takers[other] && (m_places[other] - m_places[place]).length() < elbowRoom) return true;
	}
	return false;
}

// After each pause, 35 in 100 wishes are a stroll, 15 a seat and the other 50 a gesture in the
// current state. A stroll is awaited, so the next pause begins on arrival.
Task HallHeroes::live(Ref<Cat> cat) {
	static constexpr std::array moods{"Yawn",        "Scratch",     "LookingOut", "LookingSideways",
	                                  "EyeAndSmile", "EyeAndMouth", "Jump"};
	while (true) {
		co_await seconds(m_chance.range(2.0f, 6.0f));
		const float wish = m_chance.value();
		if (wish < 0.35f) {
			// Comes before the stroll, which takes its animator from the current state.
			cat->setState(CatState::Standing);
			co_await stroll(cat);
		} else if (wish < 0.5f) {
			cat->setState(CatState::Sitting);
		} else {
			cat->currentState->animator->setTrigger(m_chance.pick(moods));
		}
	}
}

Task HallHeroes::stroll(Ref<Cat> cat) {
	// The goal is claimed before the first step, so others keep away from it during the whole
	// walk.
	const Vec2 from = cat->object()->localPosition().xy(), to = takePlace(cat);
	const float pace = cat->catType->walkingSpeed, distance = (to - from).length();
	const Ref<Animator> animator = cat->currentState->animator;
	cat->object()->setLocalScale({to.x < from.x ? 1.0f : -1.0f, 1, 1});
	animator->setBool("Walking", true);
	animator->setSpeed(pace); // feet stay where they are put down
	// Progress is measured in distance: 3 units at a pace of 1.5 take 2 seconds, whatever the
	// frame rate. At a distance of 0 the loop is skipped, and nothing is divided by it.
	for (float walked = 0; walked < distance; walked += pace * static_cast<float>(Time::frame())) {
		cat->object()->setLocalPosition(lerp(from, to, walked / distance));
		co_await nextFrame();
	}
	animator->setBool("Walking", false);
	animator->setSpeed(1);
}

Task HallHeroes::chat() {
	while (true) {
		co_await seconds(8);
		if (!m_cats.empty()) say(m_chance.pick(m_cats));
	}
}

void HallHeroes::say(Ref<Cat> cat) {
	cat->m_catDialogNotif->showDialog(ReadXML::getString(ReadXML::Cats, m_chance.pick(cat->catOutfit->dialogs)));
}

void HallHeroes::clicked(Vec2 screenPoint) {
	const Ref<TouchBox> touched = TouchBox::at(Camera::main()->screenToWorld(screenPoint));
	// While an offer is under way, further taps are ignored, so a second popup isn't started
	// during the half second before the first.
	if (!touched || m_offering) return;
	const Ref<Cat> cat = touched->find<Cat>();
	cat->setState(CatState::Standing);
	cat->CatJumpAnim();
	SoundManager::instance().PlaySolo(m_meow);
	// A hero at its highest rank has nothing to offer and just talks.
	if (!cat->catType->next()) return say(cat);
	m_offering = start(offerToEvolve(cat));
}

Task HallHeroes::offerToEvolve(Ref<Cat> cat) {
	const int id = cat->catDataID; // the hero may leave the hall at any time, and its figure with it
	co_await seconds(0.5);         // the hop is worth seeing
	const Ref<UpgradeCatPopup> popup = m_evolvePopup.get();
	// The popup may stay open for long, so the figure is checked again when it closes.
	popup->OnPopupClosed.add({this, [this, cat](bool upgraded) {
		                          if (upgraded && cat) evolved(cat);
	                          }});
	popup->Show(id);
}

// The same figure takes on the new data, so it keeps its place and its task.
void HallHeroes::evolved(Ref<Cat> cat) {
	cat->setCat(Player::instance().cats.getCat(cat->catDataID));
	cat->currentState->animator->setTrigger("QuestWin");
	say(cat);
}

// Who stands nearer is drawn in front.
void HallHeroes::lateUpdate() {
	// The highest y comes first and gets depth 0: feet at 2, 0 and -1 get depths 0, 1 and 2. This
	// reorders m_cats itself, so its order means nothing elsewhere.
	std::ranges::sort(m_cats, std::greater(), [](const Ref<Cat>& cat) { return cat->object()->localPosition().y; });
	for (std::size_t place = 0; place < m_cats.size(); ++place) {
		m_cats[place]->setDepth(static_cast<int>(place));
		m_cats[place]->catName->setEnabled(Player::instance().m_showCatNameplates);
	}
}
