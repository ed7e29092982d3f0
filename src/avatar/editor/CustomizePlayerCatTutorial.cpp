/*
 * Leads a new player through the avatar editor in fixed steps. When the opening dialog ends,
 * ShowPart puts the first question, and each press of the select button raises partIndex and shows
 * the next one. Past the last entry of m_steps it opens the outfit popup instead, whose callback
 * grants the outfit, saves the look and loads the game. In between, refresh decides from the
 * selected part and m_hasTried what can be pressed and where the markers point.
 */
#include "avatar/editor/CustomizePlayerCatTutorial.h"

#include "avatar/editor/SelectPlayerPartPopup.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Interface.h"
#include "story/dialog/DialogControl.h"

LISTED(CustomizePlayerCatTutorial)

void CustomizePlayerCatTutorial::started() {
	setName(std::nullopt);
	begin(&PlayerCatSpriteDatabase::getTutorialPlayerCatParts);
	m_controls->setActive(false);
	lazy<DialogControl>()->onDialogComplete.add(this, &CustomizePlayerCatTutorial::DialogCompleteCallback);
	lazy<DialogControl>()->PlayDialog(m_dialog, true, false);
}

void CustomizePlayerCatTutorial::DialogCompleteCallback() {
	// Taken off at once, so that the end of a later dialog doesn't show a step again.
	lazy<DialogControl>()->onDialogComplete.remove(this, &CustomizePlayerCatTutorial::DialogCompleteCallback);
	ShowPart(partIndex);
}

void CustomizePlayerCatTutorial::ShowPart(int step) {
	constexpr int editorsReports = 5; // the tutorial numbers its reports, and the first ones are the editor's
	if (Player::instance().tutManager.m_eventIndex < editorsReports) TutorialManager::sendAnalyticsEvent();
	m_hasTried = false;
	// Steps count from 1. With three entries in m_steps, step 3 reads entry 2 and shows "3/4", the
	// outfit being the fourth. Step 4 finds the controls switched off and goes to the popup.
	m_controls->setActive(step <= std::ssize(m_steps));
	if (!m_controls->active()) {
		const Action<std::string> chosen{this, &CustomizePlayerCatTutorial::selectOutfitPopupCallback};
		return lazy<SelectPlayerPartPopup>()->Show(chosen, *m_draft, CustomizePart::Outfit, m_selectPartIds);
	}
	m_question->setText(ReadXML::getString(m_steps[step - 1].question));
	m_stepText->setText(joined(step, "/", m_steps.size() + 1));
	selectPart(m_steps[step - 1].kind);
}

void CustomizePlayerCatTutorial::arrowButton(bool increase) {
	if (!m_arrows->object()->shown()) return; // by key
	// Set before the base class acts, so that a refresh it makes already sees the try.
	m_hasTried = true;
	AvatarEditor::arrowButton(increase);
}

void CustomizePlayerCatTutorial::selectColor(OutfitColor select) {
	m_hasTried = true;
	AvatarEditor::selectColor(select);
}

void CustomizePlayerCatTutorial::selectCatPartTutorial() {
	if (!m_selectButton->shown() || Interface::isDoubleClick()) return; // which answers one question
	m_recustomizeText->setActive(true);
	ShowPart(++partIndex);
}

// The coat is chosen by its colour alone.
void CustomizePlayerCatTutorial::refresh() {
	for (const CustomizePart kind : AvatarDraft::kinds) rowOf(kind).object()->setActive(kind == m_currentPart);
	AvatarEditor::refresh();
	const bool hasArrows = m_currentPart != CustomizePart::Base;
	const bool canBeChosen = currentPart().tutorial;
	// Hints stay until the player has tried something in this step and stands on a part that may
	// be chosen. They point at the arrows, or at the colours in the coat step. After that only the
	// confirm marker shows, and landing on a padlocked part brings the hints back.
	const bool isHinting = !m_hasTried || !canBeChosen;
	m_arrows->object()->setActive(hasArrows);
	m_selectButton->setActive(canBeChosen);
	m_padlock->setActive(!canBeChosen);
	m_arrowMarker->setActive(isHinting && hasArrows);
	m_colorMarker->setActive(isHinting && !hasArrows);
	m_ConfirmMarker->setActive(!isHinting);
}

void CustomizePlayerCatTutorial::changeName() {
	if (const auto name = typedName()) setName(name);
}

void CustomizePlayerCatTutorial::selectOutfitPopupCallback(const std::string& outfitId) {
	m_draft->wear(CustomizePart::Outfit, outfitId);
	// The unlockableID is read from the draft, so the outfit has to be worn first. The gift must
	// also come before confirmCat, which saves and leaves the scene.
	Player::instance().garrison.addUnlockedBoxOutfit(m_draft->worn(CustomizePart::Outfit).unlockableID);
	refresh();
	confirmCat();
}

void CustomizePlayerCatTutorial::confirmCat() {
	setName(typedName());
	m_draft->writeTo(Player::instance().m_playerCatManager);
	GameAnalyticsManager::NewProgressionEvent(GameAnalyticsManager::ProgressionStatus::Complete, "tutorial",
	                                          "CreateCatTutorial");
	Log::debug("PlayerCat Saved!");
	Player::TutorialSave();
	click();
	ZevUtil::LoadScene("Game");
}
