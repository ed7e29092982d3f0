#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

class CatOutfit;
class CatType;
class FakeBattleCat;

// A small stage on which an ultimate is shown, once by itself and again as often as the player likes.
class UltimatePreview : public Window {
public:
	void ShowHero(const CatType& type, Ref<CatOutfit> look);
	// The avatar with that weapon in its paw.
	void ShowWeapon(const std::string& weaponID);

private:
	Task Perform();

	Ref<FakeBattleCat> m_performer;
	Ref<Label> m_title;

	FIELDS(UltimatePreview, m_performer, m_title)
};
