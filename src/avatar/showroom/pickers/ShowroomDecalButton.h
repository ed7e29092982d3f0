#pragma once

#include "avatar/showroom/ShowroomSettings.h"
#include "engine/interface/Label.h"

class PlayerCatBuyButton;
class ShowroomPreview;

// One thing in the picker. A locked one can't be picked, and says what unlocks it or what it costs.
class ShowroomDecalButton : public Component {
public:
	void Setup(const ShowroomChoice& choice);
	void updateAvailability();
	void onBuyButtonClicked();

private:
	std::string lockedText() const;

	Ref<ShowroomPreview> m_preview;
	Ref<PlayerCatBuyButton> m_buyButton;
	Ref<Object> m_lock;
	Ref<Label> m_lockedText;

	const ShowroomUnlockable* m_unlockable = nullptr; // in the settings

	FIELDS(ShowroomDecalButton, m_preview, m_buyButton, m_lock, m_lockedText)
	OPERATIONS(ShowroomDecalButton, onBuyButtonClicked)
};
