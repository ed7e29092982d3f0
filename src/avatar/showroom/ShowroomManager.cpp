/*
 * Runs the stage: copies prefabs under one parent, selects what was placed, and keeps buttons,
 * counter and control panel in step. Heroes, stickers, texts and speakers are placed, filled and
 * then handed to present, which looks for a free spot and selects them; the avatar is selected
 * directly. Selecting ends in refresh, which counts the stage anew instead of keeping a tally.
 * Duplicating a figure takes a free hero button, while stickers, texts and speakers count towards
 * the decal limit. Backgrounds go their own way, through the pager to changeBackground.
 */
#include "avatar/showroom/ShowroomManager.h"

#include "avatar/pictures/CaptureScreenshot.h"
#include "avatar/pictures/TakeScreenshotPopup.h"
#include "avatar/showroom/LeaveShowroomPopup.h"
#include "avatar/showroom/ShowroomDialogSpeakerDisplay.h"
#include "avatar/showroom/controls/ShowroomObjectControlPanel.h"
#include "avatar/showroom/pickers/ShowroomCatSelectButton.h"
#include "avatar/showroom/pickers/ShowroomDecalSelectPopup.h"
#include "core/texts/ReadXML.h"
#include "frame/menus/IndexButton.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "heroes/CatTypeDatabase.h"

LISTED(ShowroomManager)

void ShowroomManager::started() {
	setBackgrounds();
	// Reads the list that setBackgrounds has just filled, so the order matters, and at least one
	// background has to be unlocked.
	changeBackground(0);
	refresh();
}

// Placing.

template<class Kind> Ref<Kind> ShowroomManager::place(Ref<Object> prefab) const {
	SoundManager::instance().Play(m_placeSound);
	return copy(prefab, m_things)->find<Kind>();
}

// Selects what has just been placed. Where it would hide another thing, it steps aside, and from the stage's edge to
// the opposite one.
void ShowroomManager::present(Ref<ShowroomObject> thing) {
	constexpr int most = 20; // things on the stage, which all have room in one row
	const Vec2 stage = m_viewport->object()->size();
	// On a stage 1000 wide a step is 50, and things less than 25 apart count as hiding each other.
	const float step = stage.x / most;
	const auto place = [](const Ref<ShowroomObject>& one) { return one->object()->localPosition().xy(); };
	const auto isHidden = [&](const Ref<ShowroomObject>& other) {
		return other != thing && (place(other) - place(thing)).length() < step / 2;
	};
	// Places are measured from the middle of the stage. With a width of 1000, a step from 480 to
	// 530 passes the edge at 500 and comes out at -470.
	const auto within = [](float place, float length) { return place < length / 2 ? place : place - length; };
	// The bound ends the search on a crowded stage: after 19 steps the thing stays where it is,
	// even if it hides another.
	for (int tries = 1; tries < most && std::ranges::any_of(getAllObjects(), isHidden); ++tries) {
		const Vec2 aside = place(thing) + (thing->lockX ? Vec2{0, step} : Vec2{step, 0});
		thing->object()->setLocalPosition({within(aside.x, stage.x), within(aside.y, stage.y)});
	}
	setNewTarget(thing);
}

// Each slot has a place of its own, so that no hero arrives hidden behind another.
void ShowroomManager::addCat(CatData& hero, ShowroomCatSelectButton& selectButton) {
	const Ref<ShowroomFigure> figure = place<ShowroomFigure>(m_figurePrefab);
	figure->object()->setLocalPosition(selectButton.placeOnStage());
	figure->showHero(hero);
	// The button gets its figure before present, whose refresh redraws the buttons.
	selectButton.setCat(figure);
	present(figure);
}

void ShowroomManager::setupPlayerCat() {
	if (!m_playerCatObject) {
		m_playerCatObject = place<ShowroomFigure>(m_figurePrefab);
		m_playerCatObject->showAvatar();
	}
	setNewTarget(m_playerCatObject);
}

void ShowroomManager::openDecalSelectPopup() {
	lazy<ShowroomDecalSelectPopup>()->Show({this, &ShowroomManager::decalSelectCallback});
}

void ShowroomManager::decalSelectCallback(const ShowroomChoice& choice) {
	// The type of the chosen record picks the overload of add, so a new kind of choice needs an
	// add of its own.
	std::visit([this](const auto* record) { add(*record); }, choice);
}

void ShowroomManager::add(const ShowroomDecal& decal) {
	const Ref<ShowroomObject> sticker = place<ShowroomObject>(m_decalPrefab);
	const Vec2 drawn = decal.sprite->size();
	sticker->object()->findBelow<Image>()->setSprite(decal.sprite);
	// The longer side becomes the prefab's width times the decal's scale, and the shape is kept.
	// With a prefab 200 wide and a scale of 1, a sprite of 400 by 100 becomes 200 by 50.
	sticker->object()->setSize(drawn * (decal.scale * sticker->object()->size().x / std::max(drawn.x, drawn.y)));
	present(sticker);
}

void ShowroomManager::add(const ShowroomText& text) { present(place<ShowroomObject>(text.textPrefab->object())); }

// Nothing is placed until the speaker is there, and by then the stage may be full.
Task ShowroomManager::addDialogSpeaker(ShowroomDialogSpeaker speaker) {
	// Filled by the callback during the wait, and still empty afterwards if no speaker was found.
	// Only that case shows a tooltip; a speaker that arrives at a full stage is dropped silently.
	Ref<DialogSpeaker> loaded;
	const Action<Ref<DialogSpeaker>> keep = [&loaded](Ref<DialogSpeaker> found) { loaded = found; };
	co_await DialogSpeaker::load(speaker.speakerId, keep);
	if (!loaded) {
		GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "showroom_noSpeaker"));
	} else if (!hasReachedDecalLimit()) {
		const auto display = place<ShowroomDialogSpeakerDisplay>(m_speakerPrefab);
		display->setSpeaker(loaded, speaker.croppable);
		present(display);
	}
}

bool ShowroomManager::canDuplicate(const ShowroomObject& original) const {
	if (original.disableDuplicateButton) return false;
	return original.isDecal() ? !hasReachedDecalLimit() : bool(getFreeCatSelectButton());
}

// The copy stands halfway up the stage.
void ShowroomManager::duplicate(Ref<ShowroomObject> original) {
	// Also guarantees that a figure finds a free button further down.
	if (!canDuplicate(*original)) return;
	const Ref<ShowroomObject> twin = place<ShowroomObject>(original->object());
	twin->object()->setLocalPosition({original->object()->localPosition().x, 0});
	// Comes after the copying, because a figure has to build a rig and hero data of its own. If
	// the original stands at the same height, present then moves the twin aside.
	twin->takeAfter(*original);
	if (const auto figure = twin.as<ShowroomFigure>()) getFreeCatSelectButton()->setCat(figure);
	present(twin);
}

// The object goes at once, not later, because removeTarget refreshes right away and has to count
// the stage without it.
void ShowroomManager::destroyTarget(Ref<ShowroomObject> target) {
	::destroyNow(target->object());
	removeTarget();
}

// The stage's state.

std::vector<Ref<ShowroomObject>> ShowroomManager::getAllObjects() const {
	return m_things->findAllBelow<ShowroomObject>();
}

int ShowroomManager::decalCount() const {
	return static_cast<int>(std::ranges::count_if(getAllObjects(), [](const auto& thing) { return thing->isDecal(); }));
}

// Empty when all buttons are taken, which canDuplicate reads as a no.
Ref<ShowroomCatSelectButton> ShowroomManager::getFreeCatSelectButton() const {
	const auto free = std::ranges::find_if(m_catButtons, [](const auto& button) { return button->isFree(); });
	return free == m_catButtons.end() ? Ref<ShowroomCatSelectButton>() : *free;
}

void ShowroomManager::setNewTarget(Ref<ShowroomObject> target) {
	m_target = target;
	refresh();
}

// Its middle stays on the stage, so that it can always be grabbed again.
void ShowroomManager::moveTarget(Vec2 wanted) {
	if (!m_target) return;
	const auto corners = m_viewport->object()->worldCorners();
	const Vec2 now = m_target->object()->position().xy();
	// A locked axis keeps its present value, even one outside the stage; only a free axis is
	// clamped between the opposite corners.
	m_target->object()->setPosition({m_target->lockX ? now.x : std::clamp(wanted.x, corners[0].x, corners[2].x),
	                                 m_target->lockY ? now.y : std::clamp(wanted.y, corners[0].y, corners[2].y)});
}

void ShowroomManager::refresh() {
	for (const Ref<ShowroomCatSelectButton>& button : m_catButtons) button->refresh();
	// With a limit of 15, the fifteenth decal disables the button and the counter reads 15/15.
	m_decalButton->setInteractable(!hasReachedDecalLimit());
	m_decalCount->setText(joined(decalCount(), "/", m_decalLimit));
	m_controlPanel->setTarget(m_target);
}

// The background.

void ShowroomManager::setBackgrounds() {
	// The list points into the settings, so backgrounds can be compared by address. The pager
	// starts again at 0, and a caller that wants another one has to set it afterwards.
	m_currentBackgrounds = ShowroomSettings::instance().getAllUnlockedBackgrounds();
	m_backgroundPager->Setup(0, static_cast<int>(m_currentBackgrounds.size()),
	                         {this, &ShowroomManager::changeBackground});
}

// One that was just bought is new to the list. One whose event has just ended may still be used on this visit.
void ShowroomManager::add(const ShowroomBackground& background) {
	if (std::ranges::count(m_currentBackgrounds, &background) == 0) setBackgrounds();
	// Still missing after the rebuild means that it isn't among those on offer now, so it goes to
	// the end.
	if (std::ranges::count(m_currentBackgrounds, &background) == 0) m_currentBackgrounds.push_back(&background);
	const auto index = std::ranges::find(m_currentBackgrounds, &background) - m_currentBackgrounds.begin();
	// The count comes first, so that the index of a background just appended is within range.
	m_backgroundPager->SetCount(static_cast<int>(m_currentBackgrounds.size()));
	m_backgroundPager->SetIndex(static_cast<int>(index), true);
}

void ShowroomManager::changeBackground(int index) {
	constexpr float scrollableSize = 1.25f;
	const ShowroomBackground& background = *m_currentBackgrounds.at(index);
	// An earlier load that finished late would otherwise put its picture over the newer choice.
	if (m_loadingBackground) m_loadingBackground->stop();
	m_loadingBackground = start(ZevUtil::LoadBattleBackgroundAndSetImage(
	    CatTypeDatabase::instance().BattleBackroundsBundle.bundle, m_background, background.bundleId));

	const bool scrolls = background.scrollableBackground;
	m_background->object()->setSize(m_viewport->object()->size() * (scrolls ? scrollableSize : 1));
	m_backgroundSlider->setInteractable(scrolls);
	m_backgroundSlider->setValue(scrolls ? 0.5f : 0);
	// Called directly, so that the place is right whether or not setting the slider reports a
	// change. It needs the new size: with a stage 800 wide, a scrolling background is 1000 wide,
	// the overhang 200, and the middle lies at -100.
	scrollBackground(m_backgroundSlider->value());
}

void ShowroomManager::scrollBackground(float progress) {
	const float overhang = m_background->object()->size().x - m_viewport->object()->size().x;
	m_background->object()->setAnchoredPosition({-overhang * progress, 0});
}

void ShowroomManager::takeScreenshot() {
	// Deselects before the capture, so that the picture is taken with nothing selected.
	removeTarget();
	lazy<TakeScreenshotPopup>()->Show(m_viewport->Capture(), "#tarnwicktheater");
}

void ShowroomManager::exitScene() {
	LeaveShowroomPopup::askBefore("showroom_leave_text", [] { ZevUtil::LoadScene("Game"); });
}
