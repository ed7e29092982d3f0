/*
 * Fills the page about the boost from the live event and the number of its heroes owned. Show
 * draws it once and then listens for screen changes, each of which runs refresh again. The tiles
 * and portraits are built by row lists, and each portrait row draws itself through
 * EventCatBuffPortrait.
 */
#include "events/checklist/buff/EventCatBuffPopup.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "events/checklist/buff/EventCatBuff.h"
#include "frame/display/SpriteManager.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/WhileShown.h"
#include "hall/showcase/CatPortraitGenerator.h"

LISTED(EventCatBuffPopup)
LISTED(EventCatBuffPortrait)

void EventCatBuffPopup::Show() {
	Menu::Show();
	// A shop that was open over this page may have sold one of the heroes.
	WhileShown::listen(page(), ScreenStack::instance().OnChanged, this, &EventCatBuffPopup::refresh);
	refresh();
}

void EventCatBuffPopup::refresh() {
	// A screen change may come after the event has ended, and the steps below use
	// GetCurrentEvent() without asking whether there is one.
	if (!ZevrinEventManager::isAnyEventLive()) return Hide();
	const int owned = EventCatBuff::CheckIAPCatsBought();
	// The keys count from 0: one hero owned gives eventBuff_desc2_0, the text that the bar shows
	// to a player with none as the next gain.
	const std::string boost = owned == 0 ? "eventBuff_popup_noBoost" : joined("eventBuff_desc2_", owned - 1);
	m_currentBoostText->setText(filled(ReadXML::getString(ReadXML::Game, "eventBuff_popup_currentBoost"),
	                                   ReadXML::getString(ReadXML::Game, boost)));
	m_fillBar->UpdateBar(EventCatBuff::share(), "");
	// Effects don't add up: with two heroes owned only index 1 is on, and with none both are off.
	for (int i = 0; i < std::ssize(m_buffEffects); ++i) m_buffEffects[i]->setActive(owned == i + 1);
	m_shopButton->setActive(owned < EventCatBuff::MAX_CATS);
	showMaterials();
	CheckCats();
}

void EventCatBuffPopup::showMaterials() {
	const std::vector<RewardEnum> materials = ZevrinEventManager::GetCurrentEvent()->materials();
	m_eventMats->show<Object>(materials | std::views::take(3), [](Object& tile, RewardEnum material) {
		tile.findBelow<Image>()->setSprite(SpriteManager::instance().getReward(material));
		tile.findBelow<Label>()->setText(EventCatBuff::multiplierText());
	});
}

// The third hero is a secret until the event's later phase begins.
void EventCatBuffPopup::CheckCats() {
	// Counted from 0, so this is the third hero.
	constexpr int secret = 2;
	const std::vector<std::string> heroes = EventCatBuff::heroes();
	const bool hasPhaseBegun = ZevrinEventManager::GetCurrentEvent()->isAnySubEventLive();
	const auto fill = [=](EventCatBuffPortrait& portrait, int i) {
		portrait.show(heroes[i], i != secret || hasPhaseBegun);
	};
	m_catPortraits->show<EventCatBuffPortrait>(std::views::iota(0, static_cast<int>(heroes.size())), fill);
}

void EventCatBuffPortrait::show(const std::string& catID, bool isRevealed) {
	m_checkmark->setActive(isRevealed && ZevUtil::getCatAnyTypeCollected(catID));
	m_defaultPortrait->setActive(!isRevealed);
	m_portrait->object()->setActive(isRevealed);
	// The id has to be set before AssignPortrait, which takes no argument.
	m_portrait->m_catID = ZevUtil::getStartString(catID) + "_epic";
	m_portrait->AssignPortrait();
}
