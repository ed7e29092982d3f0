/*
 * Turns a quest slot into a QuestPlan, lets the player fill its seats, and starts it. m_plan holds
 * the choices while the window is open: startCatSelection remembers the seat, OnCatClicked places
 * the hero there, and showParty and displayStats redraw the window from the plan. The plan's
 * obstacle decides whether the start button is within reach and, when it is pressed, what refuse
 * highlights. Closing the window drops the plan.
 */
#include "quests/start/QuestBoardPopup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Focus.h"
#include "frame/menus/Highlighter.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/widgets/WhileShown.h"
#include "quests/QuestType.h"
#include "quests/start/CatSelection.h"
#include "quests/start/PartySeat.h"
#include "quests/start/QuestChance.h"
#include "quests/start/QuestPromise.h"
#include "quests/tasks/Quest.h"
#include "quests/widgets/FreeHeroCounter.h"
#include "quests/widgets/QuestPlace.h"
#include "quests/widgets/QuestSkill.h"
#include "quests/widgets/Quest_MaterialSlot.h"
#include "services/DefaultAndroidPopup.h"
#include "story/dialog/DialogControl.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(QuestBoardPopup)

namespace {
constexpr float longestNight = 10 * 60; // minutes

const std::string& popupText(const char* id) { return ReadXML::getString(ReadXML::Game, id); }

// Waiting ends no quest with a boss: its minutes are the boss's health.
std::string lengthText(const QuestType& quest, float minutes) {
	const int health = static_cast<int>(minutes * QuestType::healthPerMinute);
	if (quest.isBoss()) return filled(popupText("menu_qb_bossHealth"), ZevUtil::displayNumber(health));
	return ZevUtil::displayTimespan(TimeSpan::fromMinutes(minutes), false);
}

// Names only the first such hero in the order of seats, though refuse lights up each of them.
// Empty seats are passed over, and with nobody too young the text is empty.
std::string whoIsTooYoung(const QuestPlan& plan) {
	const int level = plan.type().level;
	const auto tooYoung =
	    std::ranges::find_if(plan.party(), [level](const Ref<CatData>& hero) { return hero && hero->Level() < level; });
	return tooYoung == plan.party().end() ? "" : filled(popupText("tooltip_errorherolvl"), (*tooYoung)->Name(), level);
}
} // namespace

void QuestBoardPopup::initQuestBoardPopup(const std::string& id) {
	const Ref<QuestSlot> slot = Player::instance().QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(id);
	// The quest may have left the board or be under way already; then the popup stays shut.
	if (!slot || slot->isStarted()) return;
	m_plan.emplace(*slot);
	Show();
	showQuest();
	showParty();
	displayStats();
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &QuestBoardPopup::followStack);
	WhileShown::listen(object(), QuestManager::OnRewardsChanged, this, &QuestBoardPopup::followRewards);
}

void QuestBoardPopup::closed() {
	clearRefusal();
	m_plan.reset();
}

// Showing the plan.

void QuestBoardPopup::showQuest() {
	const QuestType& quest = m_plan->type();
	headline->setText(quest.title());
	m_Level->setText(joined(quest.level));
	m_storyQMarker->setActive(quest.isStory());
	m_place->show(quest);
	m_bossMarker->setActive(quest.isBoss());
	m_clock->setActive(!quest.isBoss());
	m_startText->setText(popupText(quest.isBoss() ? "menu_qb_startBoss" : "menu_qb_start"));
	m_skillHeadline->setText(popupText(quest.isStory() ? "menu_qb_reqskills" : "menu_qb_recskills"));
	m_skillHeadline->object()->setActive(!m_plan->requiredSkills().empty());
	m_skillHolder->show(m_plan->requiredSkills(), quest.isStory());
	m_costs->setActive(!quest.m_materialCost.empty());
	// The numbers follow in displayStats, which runs again after each change of the party.
	m_promise->showRewards(*m_plan);
}

void QuestBoardPopup::showParty() {
	const auto fill = [this](PartySeat& seat, int index) {
		// The check covers a seat that is filled after closed has dropped the plan.
		if (m_plan) seat.show(m_plan->party().at(index), m_plan->type().level);
	};
	slots->show<PartySeat>(std::views::iota(0, m_plan->type().slots), fill,
	                       {this, &QuestBoardPopup::startCatSelection});
	// Seated heroes are no longer free either: with 3 on quests and 2 in this party, 5 count as
	// unavailable.
	const auto seated = std::ranges::count_if(m_plan->party(), [](const Ref<CatData>& hero) { return bool(hero); });
	const auto onQuests = std::ssize(Player::instance().cats.getUnavilableCatIDs());
	m_freeHeroes->updateUnavailableCatAmount(static_cast<int>(onQuests + seated));
}

void QuestBoardPopup::displayStats() {
	const QuestType& quest = m_plan->type();
	const PartyEvaluation numbers = m_plan->evaluation();
	// An earlier refusal may not fit the new numbers, so its message and highlights go first.
	clearRefusal();
	m_skillHolder->showCheckmarks(numbers.isSkillCovered);
	m_chance->show(numbers);
	TutorialMissionGuideButton::SetKey(*object(), m_plan->obstacle() == QuestPlan::Obstacle::None ? "ready" : "");
	m_time->setText(lengthText(quest, numbers.duration));
	const bool isHurried = PartyEvaluation::buffHelps("SpeedPotion", quest);
	m_speedPotionIcon->setActive(isHurried);
	// The hint needs more than 600 minutes, so a quest of exactly ten hours doesn't show it. A
	// potion that already helps rules it out, and so does a boss.
	m_speedPotionHint->setActive(!isHurried && !quest.isBoss() && numbers.duration > longestNight);
	m_promise->updateRewardNumbers(*m_plan);
	m_materialHolder->show<Quest_MaterialSlot>(m_plan->costs(), &Quest_MaterialSlot::init);
	m_forgedPapersIcon->setActive(PartyEvaluation::buffHelps("ForgedPapers", quest));
	updateStartQuestButton();
}

void QuestBoardPopup::updateStartQuestButton() {
	const bool isReady = m_plan->obstacle() == QuestPlan::Obstacle::None;
	// The old state must be asked before it is set below: the sound marks the moment when the
	// start comes within reach, not each refresh.
	if (isReady && !m_startQuestButton->isWithinReach()) SoundManager::instance().Play(swordsSound);
	m_startQuestButton->setWithinReach(isReady);
}

// Whatever lay over the popup may have changed the numbers: the backpack does, by its boosts.
void QuestBoardPopup::followStack() {
	// The stack changes as well when another window opens on top or this one closes, and then
	// there is nothing to refresh.
	if (m_plan && isOnTop()) displayStats();
}

// VIP days may end, or a boost begin, while the player is still choosing.
void QuestBoardPopup::followRewards() {
	// Only rewards have changed, so chance, time and costs stay as they are.
	m_promise->showRewards(*m_plan);
	m_promise->updateRewardNumbers(*m_plan);
}

// Choosing the party.

void QuestBoardPopup::startCatSelection(int seat) {
	HeroListing listing(*m_plan, seat);
	// With room for 8 heroes and 8 of them away, nobody is left for an empty seat. A taken seat
	// opens its list all the same.
	if (!m_plan->party().at(seat) && listing.awayCount() >= Player::instance().garrison.CatCapacity()) {
		showError(popupText("menu_qpopup_noMoreCats"));
		return m_freeHeroes->showFeedback();
	}
	clearRefusal();
	// OnCatClicked is told the hero but not the seat, so the seat is kept here.
	catIndex = seat;
	catSelection->StartSelect(*m_plan, std::move(listing), {this, &QuestBoardPopup::OnCatClicked});
}

void QuestBoardPopup::OnCatClicked(Ref<CatData> hero) {
	if (!m_plan) return;
	SoundManager::instance().Play(clickSound);
	m_plan->place(catIndex, hero);
	showParty();
	displayStats();
	// This comes last, because whatIsNext reads the seats and the start button that the two calls
	// above have refreshed.
	Focus::returnTo(whatIsNext());
}

// The keys go on to the next free seat, or with a whole party to the start, not back to the seat that was filled, where
// they would change the choice.
Ref<Control> QuestBoardPopup::whatIsNext() const {
	if (m_startQuestButton->isWithinReach()) return m_startQuestButton;
	const auto seats = slots->rows<PartySeat>();
	// The search begins after the filled seat and wraps round: with 4 seats and seat 2 just
	// filled, it tries 3, 0 and 1.
	for (std::size_t step = 1; step < seats.size(); ++step) {
		const Ref<PartySeat> seat = seats[(catIndex + step) % seats.size()];
		if (seat->emptyPlace()) return seat->find<Control>();
	}
	// Reached with a whole party when something else, such as missing materials, still holds up
	// the start.
	return {};
}

// The start.

void QuestBoardPopup::startQuestButton() {
	// The plan is asked anew instead of the button, so a change since the last displayStats still
	// counts.
	if (const auto obstacle = m_plan->obstacle(); obstacle != QuestPlan::Obstacle::None) return refuse(obstacle);
	if (m_plan->start()) {
		SoundManager::instance().Play(startQuestSound);
		if (const Ref<CutsceneDialog> opening = ZevUtil::getStoryQuestDialog(m_plan->type(), "first"))
			lazy<DialogControl>()->PlayDialog(opening, true, false);
	} else {
		Log::error("error checkAndStartQuest id:", m_plan->type().getID());
		DefaultAndroidPopup::infoPopup("Error (Code: 101). Could not generate rewards for quest. Closing Questboard.");
	}
	// The window closes whether the start has worked or not. It must come last, since closing
	// drops the plan that the lines above read.
	Hide();
}

void QuestBoardPopup::refuse(QuestPlan::Obstacle obstacle) {
	using enum QuestPlan::Obstacle;
	// Without this, each further press would lay new highlights over the old ones.
	clearRefusal();
	switch (obstacle) {
	case Heroes:
		// A seat that isn't to blame returns an empty image, which highlight passes over.
		for (const Ref<PartySeat>& seat : slots->rows<PartySeat>()) highlight(seat->emptyPlace());
		return showError(popupText("tooltip_errorheroes"));
	case Materials:
		for (const Ref<Quest_MaterialSlot>& cost : m_materialHolder->rows<Quest_MaterialSlot>()) {
			if (cost->isRed()) highlight(cost->image());
		}
		return showError(popupText("tooltip_errormaterials"));
	case Skills:
		for (const Ref<QuestSkill>& skill : m_skillHolder->getQuestSkills()) {
			if (!skill->getCheckmarkStatus()) highlight(skill->image());
		}
		return showError(popupText("tooltip_errorskillreq"));
	case Level:
		for (const Ref<PartySeat>& seat : slots->rows<PartySeat>()) highlight(seat->lowLevel());
		return showError(whoIsTooYoung(*m_plan));
	default:
		return Hide(); // the quest has left the board
	}
}

void QuestBoardPopup::showError(const std::string& text) {
	SoundManager::instance().Play(refusalSound);
	m_errorTooltip->hideError(); // an earlier message would swallow this one
	m_errorTooltip->showError(text);
}

void QuestBoardPopup::highlight(Ref<Image> image) {
	if (!image) return;
	// Each light is a copy of its own, kept in the list so that clearRefusal can stop it.
	const Ref<Highlighter> light = m_highlights.emplace_back(copy(m_highlightPrefab));
	light->setHighlightParent(image->object());
	light->highlight(image);
}

void QuestBoardPopup::clearRefusal() {
	m_errorTooltip->hideError();
	// The exchange leaves the list empty for the next refusal. A light may be gone by now,
	// together with the image that it hung on, hence the check.
	for (const Ref<Highlighter>& light : std::exchange(m_highlights, {})) {
		if (light) light->stopHighlight();
	}
}
