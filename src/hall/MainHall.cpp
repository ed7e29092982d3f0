/*
 * Runs the garrison's yard: it brings figures in and out as the roster changes, orders them by
 * depth, lets them speak, and shows the season's weather. created and started hook the hall up to
 * the scene, then bindToPlayer fills it for the player, and update keeps names, speech and depths
 * current in each frame. Roster events go through AddWorldCat and RemoveWorldCat, which balance
 * active heroes against those from storage around s_fullRoom. Weather is set up anew only when the
 * season or the player's setting changes.
 */
#include "hall/MainHall.h"

#include "avatar/PlayerCat.h"
#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "frame/screens/ScreenStack.h"
#include "goals/missions/MissionManagerIngame.h"
#include "goals/statistics/PlayerStatsManagerIngame.h"
#include "heroes/IceboxLimit.h"
#include "heroes/life/StateMachine.h"
#include "heroes/life/WorldPlayerCat.h"
#include "heroes/view/CatDialogNotif.h"

LISTED(MainHall)
LISTED(KeptInSight)
LISTED(StationNameplate)

void MainHall::created() {
	instance = this;
	Player& player = Player::instance();
	// Earlier versions left marks that lead nowhere. A garrison that is still being taught began without them.
	if (!std::exchange(player.m_clearedAllGuildNotifs, true) && !player.tutManager.m_isTutorial)
		player.notifManager.removeAllUnlockedParts();
	// Gathered once, so a nameplate added later would not be switched by SetStationNameplates.
	m_stationNames = object()->findAllBelow<StationNameplate>();
}

void MainHall::started() {
	PlayerStatsManagerIngame::instance().addGameSceneListeners();
	MissionManagerIngame::addHallListenersOfAll();
	m_worldPlayerCat->m_mainhall = this;
	catNameTexts.push_back(m_worldPlayerCat->m_catName);
	// Puts the avatar into the same depth order as the heroes.
	AddToSortingGroup(m_worldPlayerCat->m_playerCat->m_sortingGroup);
	ExternalTimer::OnTimerTick.add(this, &MainHall::followSeason);
	ScreenStack::instance().OnChanged.add(this, &MainHall::fallSilentBehindWindows);
	Player::bind(this, &MainHall::bindToPlayer);
}

// A player who is still being taught has no avatar yet.
void MainHall::admitAvatar() {
	// Runs on binding and again when the tutorial is complete, which is when a new player's avatar
	// first shows.
	const Player& player = Player::instance();
	m_worldPlayerCat->object()->setActive(!player.tutManager.m_isTutorial);
	if (player.tutManager.m_isTutorial) return;
	m_worldPlayerCat->m_catName->setEnabled(player.m_showCatNameplates);
	m_worldPlayerCat->SpawnCat(true);
}

// Figures from storage are cleared before the new rosters are read. That loop ends only because
// RemoveInavailableCat takes the figure out of inactiveCats.
void MainHall::bindToPlayer() {
	Player& player = Player::instance();
	IceboxLimit().SetStartLimit();
	player.m_buffManager.regTimerListener();
	player.matManager.regTimerListener();

	admitAvatar();
	player.tutManager.OnTutorialComplete.add(this, &MainHall::admitAvatar);
	while (!inactiveCats.empty()) RemoveInavailableCat(inactiveCats.back()->catDataID); // of the player before
	RefreshCats(player.cats.getActiveCatIDs());
	RefreshExtraCats(player.cats.getInactiveCatIDs());
	player.cats.OnCatAdded.add(this, &MainHall::AddWorldCat);
	player.cats.OnCatRemoved.add(this, &MainHall::RemoveWorldCat);
	SetupWeather();
}

void MainHall::update() {
	Room::update();
	SetStationNameplates(Player::instance().m_showStationNameplates);
	if (m_showsWeather != Player::instance().m_showBackgroundVFX) SetupWeather();
	// Counts frames, not seconds. With a delay of 480, the hall tries to let somebody speak every
	// 481 frames, since the counter must exceed the delay and goes on to 1 in the frame that
	// resets it.
	if (ticker > delay) {
		clickCatNotif();
		ticker = 0;
	}
	UpdateCatDepths();
	++ticker;
}

// One that the window's edge would cut is hidden until more of its house is in sight.
void MainHall::SetStationNameplates(bool active) {
	const Rect sight = Camera::main()->sight();
	for (const Ref<StationNameplate>& plate : m_stationNames) {
		const Ref<Object> sign = plate->object();
		// Half the drawn width: a sign 4 wide at x = 8 reaches to 10, and is hidden if the sight
		// ends at 9.
		const float x = sign->position().x, reach = sign->size().x * sign->scale().x / 2;
		const bool isWhole = x - reach > sight.x && x + reach < sight.right();
		sign->setActive(active && isWhole);
	}
}

void MainHall::followSeason() {
	// Without this check each tick would draw the day's luck again.
	if (m_season != ZevrinEventManager::GetCurrentEvent()) SetupWeather();
}

float MainHall::RandXPos() const { return Random::shared().range(minX, maxX); }
float MainHall::RandYPos() const { return Random::shared().range(minY, maxY); }
// ElbowRoom draws x from this wider range and picks the matching height: with the default bounds,
// x = -16 lies beside the upper area and gets a y from -4 to -3, while x = 5 may get one from -4
// to 0.
float MainHall::RandLowerXPos() const { return Random::shared().range(lowerMinX, lowerMaxX); }
float MainHall::RandLowerYPos() const { return Random::shared().range(lowerMinY, lowerMaxY); }

// An active hero is let in even when the hall is full, and then a random one from storage makes
// way. A hero from storage comes in only while there is room. If the limit were 10 and 10 figures
// were here, a stored hero would stay out, while an active one would make it 11 and send a stored
// one off.
void MainHall::AddWorldCat(int id) {
	if (absentAndFree({id}).empty()) return; // the roster also tells of heroes who had never left
	if (std::ranges::count(Player::instance().cats.getActiveCatIDs(), id) == 0) {
		if (totalCats() < s_fullRoom) AddInactiveCat(id);
		return;
	}
	AddCat(id);
	if (!inactiveCats.empty() && totalCats() > s_fullRoom)
		RemoveInavailableCat(Random::shared().pick(inactiveCats)->catDataID);
}

void MainHall::RemoveWorldCat(int id) {
	// Both the roster and a figure's own destruction lead here, so the hero may have no figure any
	// more.
	if (!getCatFromAll(id)) return;
	// Looked up while the leaving hero is still here; afterwards it could count as absent and fill
	// its own gap.
	const std::vector<int> replacements = absentAndFree(Player::instance().cats.getInactiveCatIDs());
	RemoveCat(id);
	RemoveInavailableCat(id);
	if (totalCats() <= s_fullRoom && !replacements.empty()) AddInactiveCat(Random::shared().pick(replacements));
}

// Only roster heroes get the destroy listener; when a visitor goes, no replacement is called in.
void MainHall::NewCatAdded(Ref<Cat> cat) {
	AddFakeWorldCat(cat);
	cat->OnDestroyCalled.add(this, &MainHall::RemoveWorldCat);
}

void MainHall::AddFakeWorldCat(Ref<Cat> cat) {
	cat->m_mainhall = this;
	// The parent comes before the position, which is in the hall's units.
	cat->object()->setParent(object());
	cat->object()->setLocalPosition(m_elbowRoom.placeToAppear(cat->object()));
	cat->setLayer(SortingLayer::CatLayer1);
	AddToSortingGroup(cat->m_sortingGroup);
}

void MainHall::OverSizeCats() {
	for (const Ref<Cat>& cat : cats) cat->OversizeCat();
}

void MainHall::clickCatNotif() {
	Random& chance = Random::shared();
	// A copy, so that dropping those who can't be heard leaves the hall's own lists whole.
	std::vector<Ref<Cat>> speakers = chance.range(0, 2) == 1 ? cats : inactiveCats;
	std::erase_if(speakers, [this](const Ref<Cat>& cat) { return !isHeard(*cat->object()); });
	if (!speakers.empty()) chance.pick(speakers)->sayAnything();
}

bool MainHall::isHeard(const Object& figure) const {
	constexpr float edge = 2.3f; // where a bubble would lie under the buttons, in units of the world
	// A sight from -10 to 10 leaves speakers between -7.7 and 7.7.
	const Rect sight = Camera::main()->sight();
	const float x = figure.position().x;
	if (!ScreenStack::instance().isBaseOnTop() || x < sight.x + edge || x > sight.right() - edge) return false;
	return std::ranges::none_of(object()->findAllBelow<CatDialogNotif>(),
	                            [](const Ref<CatDialogNotif>& bubble) { return bubble->isSpeaking(); });
}

void MainHall::fallSilentBehindWindows() {
	if (ScreenStack::instance().isBaseOnTop()) return;
	for (const auto& bubble : object()->findAllBelow<CatDialogNotif>()) bubble->fallSilent();
}

void MainHall::UpdateCatDepths() {
	// Groups of destroyed figures must go first, since the sort below reads the position of each
	// one.
	std::erase_if(m_sortingGroups, [](const Ref<SortingGroup>& group) { return !group; });
	// Stable, so figures at the same height keep their order and don't flicker from frame to
	// frame.
	std::ranges::stable_sort(m_sortingGroups, std::greater(),
	                         [](const Ref<SortingGroup>& group) { return group->object()->position().y; });
	int depth = 0;
	for (const Ref<SortingGroup>& group : m_sortingGroups) group->setOrder(depth++);
}

void MainHall::SetupWeather() {
	// Recorded before any early return, as is m_season below; otherwise update would come back
	// here in every frame.
	m_showsWeather = Player::instance().m_showBackgroundVFX;
	// All are switched off first, so nothing of the last season stays when the new one has no
	// weather.
	for (const MainhallWeatherDefinitions& weather : m_mainhallWeathers) weather.m_weatherParent->setActive(false);

	m_season = ZevrinEventManager::GetCurrentEvent();
	if (!m_season) return;
	const MainhallWeatherDefinitions* weather = GetEventWeather(m_season->kind());
	if (!weather) return Log::warning("eventWeather is null MainHall:104");
	if (!m_showsWeather) return;

	const bool isBad = Player::instance().WeatherForcast(m_weatherProbability);
	for (const Ref<Object>& part : weather->m_badWeather) part->setActive(isBad);
	for (const Ref<Object>& part : weather->m_goodWeather) part->setActive(!isBad);
	weather->m_weatherParent->setActive(true);
}

// The result points into m_mainhallWeathers and holds only as long as that list isn't changed.
const MainHall::MainhallWeatherDefinitions* MainHall::GetEventWeather(const std::string& eventID) const {
	const auto found = std::ranges::find(m_mainhallWeathers, ZevrinEventManager::GetEventTypeWithName(eventID),
	                                     &MainhallWeatherDefinitions::m_eventType);
	return found == m_mainhallWeathers.end() ? nullptr : &*found;
}
