/*
 * Opens the window, gives the performer its hero or weapon, and starts Perform, which begins the
 * ultimate after 0.7 seconds. The performer is set first, because the title is read from its
 * ultimate.
 */
#include "battle/preview/UltimatePreview.h"

#include "battle/preview/FakeBattleCat.h"
#include "core/texts/ReadXML.h"

LISTED(UltimatePreview)

void UltimatePreview::ShowHero(const CatType& type, Ref<CatOutfit> look) {
	Show();
	m_performer->setCat(type, look);
	start(Perform());
}

void UltimatePreview::ShowWeapon(const std::string& weaponID) {
	Show();
	m_performer->setAvatar(weaponID);
	start(Perform());
}

Task UltimatePreview::Perform() {
	m_title->setText(ReadXML::getString(m_performer->ultimateTitle()));
	co_await seconds(0.7);
	m_performer->useUltimate();
}
