#include "quests/start/QuestBoardPopup.h"

#include "battle/BattleSceneController.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Focus.h"
#include "frame/menus/Highlighter.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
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
#include "rewards/CurrencyDisplay.h"
#include "services/DefaultAndroidPopup.h"
#include "shop/StationHint.h"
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

std::string whoIsTooYoung(const QuestPlan& plan) {
	const int level = plan.type().level;
	const auto tooYoung =
	    std::ranges::find_if(plan.party(), [level](const Ref<CatData>& hero) { return hero && hero->Level() < level; });
	return tooYoung == plan.party().end() ? "" : filled(popupText("tooltip_errorherolvl"), (*tooYoung)->Name(), level);
}

bool isFree(const Ref<CatData>& hero) { return hero->taskId == 0; }

// Who has a skill that is lacking may be fighting a boss, and only the player's battles end that.
std::string whyNobodyCan(const QuestPlan& plan) {
	const PartyEvaluation numbers = plan.evaluation();
	const Player& player = Player::instance();
	for (std::size_t i = 0; i < plan.requiredSkills().size(); ++i) {
		const auto heroes = ZevUtil::GetAllCatDataWithSkill(plan.requiredSkills()[i]->id, player.cats.getAllCats());
		if (numbers.isSkillCovered.at(i) || std::ranges::any_of(heroes, isFree)) continue;
		for (const Ref<CatData>& hero : heroes) {
			const Ref<Quest> quest = player.tasks.getTask(hero->taskId).as<Quest>();
			if (quest && quest->battleType == BattleType::Boss)
				return filled(popupText("menu_qb_atBoss"), hero->Name(), quest->type()->title());
		}
	}
	return popupText("tooltip_errorskillreq");
}

// A party has a chance as soon as it has a member. Only quests that can't fail ask for more.
std::string whatIsMissing(const QuestPlan& plan, const PartyEvaluation& numbers) {
	const auto seated = std::ranges::count_if(plan.party(), [](const Ref<CatData>& hero) { return bool(hero); });
	const bool neverFails = plan.type().m_BasePercent >= 100;
	if (seated == 0 || (neverFails && seated < plan.type().slots)) return popupText("menu_qb_whoGoes");
	if (neverFails && !numbers.coversAllSkills()) {
		const auto missing = std::ranges::find(numbers.isSkillCovered, false) - numbers.isSkillCovered.begin();
		return filled(popupText("menu_qb_needsSkill"), plan.requiredSkills().at(missing)->title());
	}
	if (neverFails && !numbers.hasLevelReq) return filled(popupText("menu_qb_needsLevel"), plan.type().level);
	return "";
}

bool moreMaySetOut(const HeroListing& listing) {
	return listing.awayCount() < Player::instance().garrison.CatCapacity();
}
} // namespace

void QuestBoardPopup::initQuestBoardPopup(const std::string& id) {
	const Ref<QuestSlot> slot = Player::instance().QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(id);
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
	m_promise->showRewards(*m_plan);
}

void QuestBoardPopup::showParty() {
	const auto fill = [this](PartySeat& seat, int index) {
		if (m_plan) seat.show(m_plan->party().at(index), m_plan->type().level);
	};
	slots->show<PartySeat>(std::views::iota(0, m_plan->type().slots), fill,
	                       {this, &QuestBoardPopup::startCatSelection});
	const auto seated = std::ranges::count_if(m_plan->party(), [](const Ref<CatData>& hero) { return bool(hero); });
	const auto onQuests = std::ssize(Player::instance().cats.getUnavilableCatIDs());
	m_freeHeroes->updateUnavailableCatAmount(static_cast<int>(onQuests + seated));
}

void QuestBoardPopup::displayStats() {
	const QuestType& quest = m_plan->type();
	const PartyEvaluation numbers = m_plan->evaluation();
	clearRefusal();
	m_skillHolder->showCheckmarks(numbers.isSkillCovered);
	m_chance->show(numbers, whatIsMissing(*m_plan, numbers));
	TutorialMissionGuideButton::SetKey(*object(), m_plan->obstacle() == QuestPlan::Obstacle::None ? "ready" : "");
	m_time->setText(lengthText(quest, numbers.duration));
	const bool isHurried = PartyEvaluation::buffHelps("SpeedPotion", quest);
	m_speedPotionIcon->setActive(isHurried);
	m_speedPotionHint->setActive(!isHurried && !quest.isBoss() && numbers.duration > longestNight);
	m_promise->updateRewardNumbers(*m_plan);
	m_materialHolder->show<Quest_MaterialSlot>(m_plan->costs(), &Quest_MaterialSlot::init);
	m_forgedPapersIcon->setActive(PartyEvaluation::buffHelps("ForgedPapers", quest));
	updateStartQuestButton();
}

void QuestBoardPopup::updateStartQuestButton() {
	const bool isReady = m_plan->obstacle() == QuestPlan::Obstacle::None;
	if (isReady && !m_startQuestButton->isWithinReach()) SoundManager::instance().Play(swordsSound);
	m_startQuestButton->setWithinReach(isReady);
}

// Whatever lay over the popup may have changed the numbers: the backpack does, by its boosts.
void QuestBoardPopup::followStack() {
	if (m_plan && isOnTop()) displayStats();
}

// VIP days may end, or a boost begin, while the player is still choosing.
void QuestBoardPopup::followRewards() {
	m_promise->showRewards(*m_plan);
	m_promise->updateRewardNumbers(*m_plan);
}

// Choosing the party.

void QuestBoardPopup::startCatSelection(int seat) {
	HeroListing listing(*m_plan, seat);
	if (!m_plan->party().at(seat) && !moreMaySetOut(listing)) {
		showError(popupText("menu_qpopup_noMoreCats"));
		return m_freeHeroes->showFeedback();
	}
	clearRefusal();
	chooseFor(seat, std::move(listing));
}

void QuestBoardPopup::chooseFor(int seat, HeroListing listing) {
	catIndex = seat;
	catSelection->StartSelect(*m_plan, std::move(listing), {this, &QuestBoardPopup::OnCatClicked});
}

void QuestBoardPopup::OnCatClicked(Ref<CatData> hero) {
	if (!m_plan) return catSelection->Hide();
	SoundManager::instance().Play(clickSound);
	const bool wasEmpty = !m_plan->party().at(catIndex);
	m_plan->place(catIndex, hero);
	showParty();
	displayStats();
	if (!wasEmpty || !goOnToNextSeat()) endCatSelection();
}

// The keys go on to the start, not back to the seat, where they would change the choice.
void QuestBoardPopup::endCatSelection() {
	catSelection->Hide();
	if (m_startQuestButton->isWithinReach()) Focus::returnTo(m_startQuestButton);
}

// A whole party is chosen in one go. False when it is complete, or nobody is left to join it.
bool QuestBoardPopup::goOnToNextSeat() {
	const auto empty = std::ranges::find(m_plan->party(), Ref<CatData>());
	if (empty == m_plan->party().end()) return false;
	const auto seat = static_cast<int>(empty - m_plan->party().begin());
	HeroListing listing(*m_plan, seat);
	if (!listing.hasFreeHeroes() || !moreMaySetOut(listing)) return false;
	chooseFor(seat, std::move(listing));
	return true;
}

// The start.

void QuestBoardPopup::startQuestButton() {
	if (const auto obstacle = m_plan->obstacle(); obstacle != QuestPlan::Obstacle::None) return refuse(obstacle);
	if (const Ref<Quest> quest = m_plan->start()) {
		SoundManager::instance().Play(startQuestSound);
		if (m_plan->type().isBoss()) BattleSceneController::join(quest); // as the button says
		if (const Ref<CutsceneDialog> opening = ZevUtil::getStoryQuestDialog(m_plan->type(), "first"))
			lazy<DialogControl>()->PlayDialog(opening, true, false);
	} else {
		Log::error("error checkAndStartQuest id:", m_plan->type().getID());
		DefaultAndroidPopup::infoPopup("Error (Code: 101). Could not generate rewards for quest. Closing Questboard.");
	}
	Hide();
}

void QuestBoardPopup::refuse(QuestPlan::Obstacle obstacle) {
	using enum QuestPlan::Obstacle;
	clearRefusal();
	switch (obstacle) {
	case Heroes:
		for (const Ref<PartySeat>& seat : slots->rows<PartySeat>()) highlight(seat->emptyPlace());
		return showError(popupText("tooltip_errorheroes"));
	case Materials:
		if (const std::string hint = StationHint::of(m_plan->costs()); !hint.empty()) return leadToStations(hint);
		for (const Ref<Quest_MaterialSlot>& cost : m_materialHolder->rows<Quest_MaterialSlot>()) {
			if (cost->isRed()) highlight(cost->image());
		}
		return showError(popupText("tooltip_errormaterials"));
	case Skills:
		for (const Ref<QuestSkill>& skill : m_skillHolder->getQuestSkills()) {
			if (!skill->getCheckmarkStatus()) highlight(skill->image());
		}
		return showError(whyNobodyCan(*m_plan));
	case Level:
		for (const Ref<PartySeat>& seat : slots->rows<PartySeat>()) highlight(seat->lowLevel());
		return showError(whoIsTooYoung(*m_plan));
	default:
		return Hide(); // the quest has left the board
	}
}

void QuestBoardPopup::leadToStations(const std::string& hint) {
	SoundManager::instance().Play(refusalSound);
	Hide();
	CurrencyDisplay::GoToShop(TabType::Upgrade);
	GlobalErrorTooltipManager::instance().hideTooltip(); // one that still shows would swallow this one
	GlobalErrorTooltipManager::instance().showTooltip(hint, 2 * ErrorTooltip::s_usualLife);
}

void QuestBoardPopup::showError(const std::string& text) {
	SoundManager::instance().Play(refusalSound);
	m_errorTooltip->hideError(); // an earlier message would swallow this one
	m_errorTooltip->showError(text);
}

void QuestBoardPopup::highlight(Ref<Image> image) {
	if (!image) return;
	const Ref<Highlighter> light = m_highlights.emplace_back(copy(m_highlightPrefab));
	light->setHighlightParent(image->object());
	light->highlight(image);
}

void QuestBoardPopup::clearRefusal() {
	m_errorTooltip->hideError();
	for (const Ref<Highlighter>& light : std::exchange(m_highlights, {})) {
		if (light) light->stopHighlight();
	}
}
