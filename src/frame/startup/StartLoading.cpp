/*
 * Runs the title: it loads the splash texts, rotates random hints, and swaps the hint for the
 * buttons when Loader reports that loading is complete. The texts must be loaded before read,
 * which copies them into m_hintTexts.
 */
#include "frame/startup/StartLoading.h"

#include "engine/base/Random.h"
#include "frame/startup/Loader.h"
#include "frame/texts/LocalizationBundleLoader.h"

LISTED(StartLoading)

void StartLoading::created() {
	// Everything below writes its texts as soon as it is created.
	ReadXML::LoadSplashscreenLocalization(LocalizationBundleLoader::GetLang());
	m_loader->OnLoadingComplete.add(this, &StartLoading::showButtons);
	read();
}

void StartLoading::showButtons() {
	m_hintText->object()->setActive(false);
	m_buttons->setActive(true);
}

void StartLoading::hideButtons() {
	m_hintText->object()->setActive(true);
	m_buttons->setActive(false);
}

void StartLoading::read() {
	m_hintTexts.clear();
	for (const char* hint : {"tip_changeName", "tip_upgradeMat", "tip_tapHero", "tip_questEvolve", "tip_exchange",
	                         "tip_fullyEvolve", "tip_daily", "tip_dailyReset", "tip_embers", "tip_embersGet", "tip_chat"}) {
		m_hintTexts.push_back(ReadXML::getString(ReadXML::Splashscreen, hint));
	}
	// Otherwise two tasks would write on the same label after a second read.
	if (m_rotation) m_rotation->stop();
	m_rotation = start(randomHints());
}

Task StartLoading::randomHints() {
	while (true) {
		// Each draw is independent, so a hint may come twice in a row. The list is never empty
		// here, as read fills it before it starts this task.
		m_hintText->setText(m_hintTexts[Random::shared().range(0, static_cast<int>(m_hintTexts.size()))]);
		co_await seconds(3);
	}
}
