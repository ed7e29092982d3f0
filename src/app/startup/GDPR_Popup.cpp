/*
 * Holds back the loading until consent and age are known. If both are on record, Show goes
 * straight to hideCo; otherwise the player has to move the slider and confirm, which leads there
 * too. hideCo raises OnLoadingComplete, on which Loader begins its work.
 */
#include "app/startup/GDPR_Popup.h"

#include "app/language/ChooseLanguage.h"
#include "app/language/LocalizationBundleLoader.h"
#include "core/settings/GDPRManager.h"
#include "engine/application/Application.h"
#include "engine/data/Preferences.h"
#include "shop/Purchaser.h"

LISTED(GDPR_Popup)

// From the first start on the language stays, whatever the desktop speaks later.
void GDPR_Popup::created() { ChooseLanguage::speak(LocalizationBundleLoader::GetLang()); }

void GDPR_Popup::Show() {
	if (GDPRManager::hasConfirmedGDPR() && GDPRManager::gdprAge() >= 0) {
		start(hideCo());
	} else {
		// Off until the slider moves, so that its starting value can't be confirmed untouched.
		m_confirmButton->setInteractable(false);
		m_sliderText->setText(joined(m_ageSlider->value()));
		m_popup->Show();
	}
	LocalizationBundleLoader::instance().LoadLangBundle(LocalizationBundleLoader::GetLang(),
	                                                    {this, &ChooseLanguage::UpdateVisuals});
}

void GDPR_Popup::onAgeSliderChanged(float value) {
	m_hint->setActive(false);
	m_confirmButton->setInteractable(true);
	// The slider's maximum stands for that age and above, hence the plus.
	m_sliderText->setText(joined(value, value == m_ageSlider->maximum() ? "<b>+</b>" : ""));
}

void GDPR_Popup::clickYes() {
	Log::info("GDPR_Popup clickYes");
	GDPRManager::setHasConfirmedGDPR(true);
	GDPRManager::setGdprAge(static_cast<int>(m_ageSlider->value()));
	GDPRManager::hasStarted = true;
	Preferences::instance().flush(); // nobody is to be asked twice, however the game ends
	m_confirmButton->setInteractable(false);
	start(hideCo());
}

void GDPR_Popup::clickNo() {
	Log::info("GDPR_Popup clickNo");
	Application::quit();
}

Task GDPR_Popup::hideCo() {
	// Goes on when the purchaser is ready, or without it after waitTime seconds, 4 by default.
	co_await until([] { return Purchaser::m_isInitialized; }, waitTime);
	OnLoadingComplete();
	m_popup->Hide();
}
