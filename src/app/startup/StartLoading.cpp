#include "app/startup/StartLoading.h"

#include "app/language/ChooseLanguage.h"
#include "app/language/LocalizationBundleLoader.h"
#include "app/startup/CatTypeLoader.h"
#include "app/startup/Loader.h"
#include "core/Player.h"
#include "core/save/KeptGames.h"
#include "core/texts/Filled.h"
#include "engine/base/Random.h"
#include "frame/sound/MusicController.h"
#include "frame/texts/LocalizeText.h"
#include "online/saves/CloudRecoverDataPopup.h"
#include "services/online/OnlineServer.h"

#include <span>

LISTED(StartLoading)

namespace {
const std::vector<std::string> hints{"tip_changeName", "tip_upgradeMat",  "tip_tapHero", "tip_questEvolve",
                                     "tip_exchange",   "tip_fullyEvolve", "tip_daily",   "tip_dailyReset",
                                     "tip_embers",     "tip_embersGet",   "tip_chat"};

// The last one is about other players, whom nobody meets without a server.
const std::string& drawHint() {
	return Random::shared().pick(std::span(hints).first(hints.size() - (OnlineServer::isOwn() ? 1 : 0)));
}

// Somebody may have moved or renamed the saved game. Its owner is to hear where it is before they begin anew.
bool isGarrisonMissing() {
	const bool isBeginner = Player::isPlayerLoaded() && Player::instance().tutManager.m_isTutorial;
	return isBeginner && !KeptGames::all().empty();
}
} // namespace

void StartLoading::created() {
	m_loader->OnLoadingComplete.add(this, &StartLoading::showButtons);
	CloudRecoverDataPopup::OnRecovered.add(this, &StartLoading::hideButtons);
	LocalizeText::OnLanguageChanged.add(this, &StartLoading::read);
	Player::OnPlayerLoaded.add(this, &StartLoading::showFormerGames); // a sync tool may bring the garrison only now
}

void StartLoading::started() { m_catTypeLoader->startLoadingAsync(); }

void StartLoading::showButtons() {
	m_waiting->setActive(false);
	m_buttons->setActive(true);
	showFormerGames();
	// The saved game says whether the player wants to hear it.
	if (Player::isPlayerLoaded()) MusicController::instance().startMainMusic();
}

void StartLoading::showFormerGames() { m_formerGames->setActive(isGarrisonMissing()); }

void StartLoading::hideButtons() {
	m_waiting->setActive(true);
	m_buttons->setActive(false);
}

void StartLoading::read() {
	m_languageName->setText(ChooseLanguage::currentName());
	m_formerGames->findBelow<Label>()->setText(filled(ReadXML::getString(ReadXML::Splashscreen, "menu_cloud_keptHere"),
	                                                  ReadXML::getString(ReadXML::Splashscreen, "menu_cloud_recover")));
	if (m_rotation) m_rotation->stop();
	m_rotation = start(randomHints());
}

Task StartLoading::randomHints() {
	co_await LocalizationBundleLoader::instance().LoadSheet(LocalizationBundleLoader::GetLang(), ReadXML::Game);
	// The question before leaving may have been written in another language.
	LocalizeText::ReadAllAgain();
	while (true) {
		m_hintText->setText(ReadXML::getString(ReadXML::Game, drawHint()));
		co_await seconds(3);
	}
}
