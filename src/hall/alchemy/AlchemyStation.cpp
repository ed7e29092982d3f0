/*
 * Runs the window in which the player picks a formula, starts it, speeds it up and claims the
 * result. The choice is kept in m_selectedFormula, while what is being made is asked of Kettle
 * each time. Changing the tab lists its cards and selects one through ShowInfo(), which ends in
 * refresh(); the timer's tick calls refresh() too, so cards, stock and button follow the kettle.
 * The single button leads to crafting, speeding up or claiming, and each handler checks the
 * kettle's state again before it acts.
 */
#include "hall/alchemy/AlchemyStation.h"

#include "avatar/profile/PlayerCatPopup.h"
#include "core/ExternalTimer.h"
#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/ScrollView.h"
#include "frame/menus/MenuTabManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/SecondTap.h"
#include "frame/widgets/WhileShown.h"
#include "hall/alchemy/AlchemyGuildLeaderBox.h"
#include "hall/alchemy/AlchemySettings.h"
#include "hall/alchemy/Kettle.h"
#include "hall/alchemy/widgets/AlchemyCatSelectPopup.h"
#include "hall/alchemy/widgets/AlchemyCraftingButton.h"
#include "hall/alchemy/widgets/AlchemyCraftingManager.h"
#include "hall/alchemy/widgets/FormulaPrefab.h"
#include "hall/alchemy/widgets/InstantCrafting.h"
#include "hall/screen/GuildItemInventory.h"
#include "heroes/popups/CatPopup.h"
#include "heroes/roster/BuyIceboxLimitPopup.h"
#include "rewards/FlyingReward.h"
#include "rewards/inventory/ResourceInventory.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

#include <algorithm>

LISTED(AlchemyStation)

namespace {
constexpr std::array stationTabs{CraftableTab::GuildItem, CraftableTab::BattleItem, CraftableTab::CatEgg,
                                 CraftableTab::PetPlushies};

// What is in the kettle keeps its card when it is no longer on offer.
std::vector<const AlchemyFormula*> formulasOn(CraftableTab tab) {
	std::vector<const AlchemyFormula*> formulas = AlchemySettings::instance().listed();
	const AlchemyFormula* running = Kettle::formula();
	// The comparison is by address, so the running formula is added only when the list does not
	// hold that same object.
	if (running && std::ranges::count(formulas, running) == 0) formulas.push_back(running);
	std::erase_if(formulas, [tab](const AlchemyFormula* formula) { return formula->m_craftableTab != tab; });
	return formulas;
}

// A pet that was earned isn't meant: it is sewn to its end, whatever the season.
bool hasOutlivedItsEvent(const AlchemyFormula& formula) {
	using enum AlchemyFormula::CraftableStatus;
	return (formula.m_status == Available || formula.m_status == TimeGated) && !formula.isInSeason();
}
} // namespace

void AlchemyStation::created() {
	// tabShown() is what sets m_currentTab and fills the list, so it has to be listening before
	// any tab is shown.
	m_tabs->OnTabShown.add(this, &AlchemyStation::tabShown);
	m_alchemyButton->Initialize({this, &AlchemyStation::craftButton}, {this, &AlchemyStation::SpeedupButton},
	                            {this, &AlchemyStation::CheckClaimCraftedItem});
}

void AlchemyStation::Show() {
	Window::Show();
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &AlchemyStation::tick);
	// Opens where the player left off; on the first showing the empty name matches no choice made
	// before.
	changeTab(m_currentTab, m_selectedFormula ? m_selectedFormula->m_name : "");
	const AlchemyFormula* running = Kettle::formula();
	if (!running || !hasOutlivedItsEvent(*running)) return;
	// A formula whose season is over is finished without further waiting and goes straight to the
	// claim, which can still put off a hero for lack of room.
	Kettle::finishNow();
	CheckClaimCraftedItem();
}

// Choosing.

void AlchemyStation::GoToItem(CraftableTab tab, const std::string& item) {
	Show();
	// Has to follow Show(), which goes back to the tab and formula chosen last.
	changeTab(tab, item);
}

void AlchemyStation::GoToCurrentCrafting() {
	if (const AlchemyFormula* running = Kettle::formula()) changeTab(running->m_craftableTab, running->m_name);
}

void AlchemyStation::changeTab(CraftableTab tab, const std::string& item) {
	const auto place = std::ranges::find(stationTabs, tab);
	// The index is the tab's place in `stationTabs`: BattleItem gives 1. A tab that is not among
	// them, such as None, opens the first.
	m_tabs->ShowTab(place == stationTabs.end() ? 0 : static_cast<int>(place - stationTabs.begin()));

	// Reads m_currentTab, not `tab`, because an unlisted tab has just been replaced by the first
	// one.
	const auto formulas = formulasOn(m_currentTab);
	const auto named = std::ranges::find(formulas, item, &AlchemyFormula::m_name);
	// A formula that is not on this tab leaves the selection as it is.
	if (named == formulas.end()) return;
	ShowInfo(*named);
	// The rows were filled from the same formulasOn() list, so a formula's index is also that of
	// its card.
	m_scrollRect->reveal(*m_content->rows<Object>().at(named - formulas.begin()));
}

void AlchemyStation::tabShown(int index) {
	m_currentTab = stationTabs.at(index);
	listFormulas();
	// Every tab needs at least one formula, as at(0) throws on an empty list.
	ShowInfo(formulasOn(m_currentTab).at(0));
	// A list still gliding would move on from the position set next.
	m_scrollRect->stopMoving();
	m_scrollRect->setVerticalPosition(1);
}

void AlchemyStation::listFormulas() {
	const auto fill = [](FormulaPrefab& card, const AlchemyFormula* formula) {
		card.init(*formula);
		TutorialMissionGuideButton::SetKey(*card.object(), formula->m_name);
		card.SetCollected(formula->isCollected());
	};
	m_content->show<FormulaPrefab>(formulasOn(m_currentTab), fill, {this, &AlchemyStation::cardPressed});
}

void AlchemyStation::cardPressed(const AlchemyFormula* formula) {
	ShowInfo(formula);
	SoundManager::instance().Play(m_clickSound);
}

// Needs a formula, never null. Sets what depends on the choice alone and leaves to refresh() what
// changes with time.
void AlchemyStation::ShowInfo(const AlchemyFormula* formula) {
	m_selectedFormula = formula;
	m_headline->setText(ReadXML::getString(ReadXML::Alchemy, formula->m_name));
	m_description->setText(ReadXML::getString(ReadXML::Alchemy, formula->m_description));
	m_image->setSprite(formula->m_rewardImage);
	m_durationText->setText(ZevUtil::displayTimespan(TimeSpan::fromMinutes(formula->m_createDuration), true));
	m_catPreviewButton->setActive(formula->makesHero() || formula->makesPet());
	// A first tap given to the formula shown before must not count towards this one.
	m_secondTap->disarm();
	m_errorTooltip->hideError();
	refresh();
}

void AlchemyStation::ShowCatPopup() {
	const AlchemyFormula& formula = *m_selectedFormula;
	// A hero or pet the player has not had yet is passed on with `true`, the reverse of
	// isCollected().
	if (formula.makesHero()) lazy<CatPopup>()->ShowFromCatTypeId(formula.m_catType, !formula.isCollected());
	if (formula.makesPet())
		lazy<PlayerCatPopup>()->ShowFromUnlockableId(CustomizePart::Item, formula.petId(), !formula.isCollected());
}

void AlchemyStation::ShowResourceInventory(Ref<Object> button) { lazy<ResourceInventory>()->Show(button); }

// Showing what may change at any moment.

// At midnight, seasons and their formulas come and go.
void AlchemyStation::tick() {
	std::vector<const Formula*> shown;
	for (const Ref<FormulaPrefab>& card : m_content->rows<FormulaPrefab>()) shown.push_back(card->getFormula());
	// Only a changed list is built anew. Doing so on every tick would scroll the list back and
	// disarm a first tap through ShowInfo().
	std::ranges::equal(formulasOn(m_currentTab), shown) ? refresh()
	                                                    : changeTab(m_currentTab, m_selectedFormula->m_name);
}

void AlchemyStation::refresh() {
	markCards();
	showStock();
	showButton();
	// A finished formula is shown with no time left.
	m_craftingManager->Show(Kettle::formula(), Kettle::isReady() ? TimeSpan() : Kettle::timeLeft());
}

void AlchemyStation::markCards() {
	// Null while nothing is ready, so that no card and no tab is marked.
	const AlchemyFormula* ready = Kettle::isReady() ? Kettle::formula() : nullptr;
	for (const Ref<FormulaPrefab>& card : m_content->rows<FormulaPrefab>()) {
		card->SetSelected(card->getFormula() == m_selectedFormula);
		card->SetPrompt(card->getFormula() == ready);
		card->checkFormulaCost();
	}
	// The marks in m_tabNotifs have to stand in the order of `stationTabs`, one for each tab.
	for (std::size_t i = 0; i < stationTabs.size(); ++i)
		m_tabNotifs.at(i)->setActive(ready && ready->m_craftableTab == stationTabs[i]);
}

void AlchemyStation::showStock() {
	const AlchemyFormula& formula = *m_selectedFormula;
	// Heroes and pets are either owned or not; everything else shows an amount and its capacity.
	if (formula.makesHero() || formula.makesPet()) {
		const char* text = formula.isCollected() ? "menu_alchemy_owned" : "menu_alchemy_notOwned";
		return m_inventoryText->setText(ReadXML::getString(ReadXML::Game, text));
	}
	m_inventoryText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_alchemy_youhave"),
	                                ZevUtil::getCraftable(formula.m_newCraftableType),
	                                ZevUtil::getCraftableCapacity(formula.m_newCraftableType)));
}

void AlchemyStation::showButton() {
	const AlchemyFormula* running = Kettle::formula();
	// An empty refusal means that the formula can be made. While the kettle is in use, nothing
	// else can be started.
	const bool isPossible = !running && Kettle::refusal(*m_selectedFormula).empty();
	// True only if the finished formula is the one selected; for another one the button says that
	// the kettle is busy.
	const bool isReady = running == m_selectedFormula && Kettle::isReady();
	TutorialMissionGuideButton::SetKey(*m_alchemyButton->object(), isPossible ? "possible" : isReady ? "ready" : "");
	if (!running) {
		m_alchemyButton->ShowCraft(*m_selectedFormula, isPossible);
	} else if (running != m_selectedFormula) {
		m_alchemyButton->ShowBusy("menu_alchemy_busy");
	} else if (isReady) {
		m_alchemyButton->ShowClaim();
	} else {
		m_alchemyButton->ShowSpeedUp(Kettle::timeLeft());
	}
}

// Crafting.

void AlchemyStation::craftButton() {
	const AlchemyFormula* formula = m_selectedFormula;
	// Room for a new hero is checked first, before the kettle's own reasons. The number of heroes
	// the formula takes is passed along, unlike at the claim.
	if (formula->makesHero() && BuyIceboxLimitPopup::ShowWhenFull(formula->heroCount()))
		return Log::info("alchemystation.cs MAX CAT LIMIT");
	if (const std::string refusal = Kettle::refusal(*formula); !refusal.empty()) {
		m_errorTooltip->hideError();
		return m_errorTooltip->showError(ReadXML::getString(ReadXML::Game, refusal));
	}
	if (formula->heroCount() > 0) {
		// The formula is captured here because the selection may change while the popup is open.
		const auto chosen = [this, formula](const std::vector<int>& heroIds) { startCraft(*formula, heroIds); };
		return lazy<AlchemyCatSelectPopup>()->Show(*formula, {this, chosen});
	}
	// Without heroes to choose there is no popup, so a second tap on the same formula confirms
	// instead.
	if (m_secondTap->confirms(formula->m_name)) startCraft(*formula, {});
}

void AlchemyStation::startCraft(const AlchemyFormula& formula, const std::vector<int>& heroIds) {
	// The sound plays only if the kettle accepted the formula; the refresh follows either way, so
	// the button shows the true state.
	if (Kettle::start(formula, heroIds)) SoundManager::instance().Play(m_craftSound);
	refresh();
}

void AlchemyStation::SpeedupButton() {
	// The kettle may have finished since the button was drawn; then there is nothing to speed up,
	// and redrawing is enough.
	if (!Kettle::formula() || Kettle::isReady()) return refresh();
	// The popup gets the moment of completion: at 10:00 with 25 minutes left, 10:25.
	lazy<InstantCrafting>()->Show(*Kettle::formula(), ZevrinTimeWrapper::Now() + Kettle::timeLeft(),
	                              {this, &AlchemyStation::Hide}, {this, &AlchemyStation::speedUp});
}

void AlchemyStation::speedUp() {
	// Only ends the wait. The result stays in the kettle until the player claims it.
	Kettle::finishNow();
	refresh();
}

void AlchemyStation::CheckClaimCraftedItem() {
	if (!Kettle::isReady()) return refresh();
	const AlchemyFormula& made = *Kettle::formula();
	// Returns before Kettle::claim(), so a hero without room waits in the kettle and can be
	// claimed later.
	if (made.makesHero() && BuyIceboxLimitPopup::ShowWhenFull()) return Log::info("alchemystation.cs MAX CAT LIMIT");
	claim();
}

void AlchemyStation::claim() {
	// Fetched before the claim, since all the steps after it still need to know what was made.
	const AlchemyFormula& made = *Kettle::formula();
	Kettle::claim();
	// Shows the tab of what was made, whichever one was open. If the formula is no longer on
	// offer, its card is gone and the name finds nothing.
	changeTab(made.m_craftableTab, made.m_name);
	SoundManager::instance().Play(m_claimSound);
	if (made.m_Inventory == AlchemyFormula::Inventory::GuildInventory) GuildItemInventory::promptBackpack();
	// A pet is revealed in its box and other goods fly in by amount; a hero gets neither here.
	if (made.makesPet()) {
		lazy<AlchemyGuildLeaderBox>()->Reveal(made);
	} else if (!made.makesHero()) {
		m_flyingReward->Show(made.m_rewardImage, made.m_rewardAmount);
	}
}
