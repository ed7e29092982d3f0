#include "app/popups/DamagedSavePopup.h"

#include "core/Player.h"
#include "core/save/DamagedSave.h"
#include "engine/data/Preferences.h"
#include "frame/popups/PopupFlowManager.h"
#include "frame/texts/Filled.h"
#include "frame/texts/ReadXML.h"

LISTED(DamagedSavePopup)

void DamagedSavePopup::created() { m_popupFlowManager->AddListener(this, &DamagedSavePopup::TakeTurn); }

// The queue waits for the end of the first lessons; who has to begin anew should know before.
void DamagedSavePopup::started() {
	if (Player::instance().tutManager.m_isTutorial) Tell();
}

void DamagedSavePopup::TakeTurn() {
	if (!Tell()) m_popupFlowManager->NextPopup(false);
}

bool DamagedSavePopup::Tell() {
	const Preferences& preferences = Preferences::instance();
	const std::string lost = preferences.text(DamagedSave::isLost);
	if (lost.empty() && !preferences.has(DamagedSave::gaveWay)) return false;
	m_text->setText(lost.empty() ? ReadXML::getString(ReadXML::Game, "menu_damaged_older")
	                             : filled(ReadXML::getString(ReadXML::Game, "menu_damaged_lost"), lost));
	Show();
	return true;
}

void DamagedSavePopup::Hide() {
	HallPopup::Hide();
	Preferences::instance().remove(DamagedSave::isLost);
	Preferences::instance().remove(DamagedSave::gaveWay);
	if (!Player::instance().tutManager.m_isTutorial) m_popupFlowManager->NextPopup(true);
}
