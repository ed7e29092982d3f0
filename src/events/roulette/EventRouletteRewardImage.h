#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "events/roulette/EventRouletteSettings.h"

class CatSpritePack;
class CatType;

// One prize of the roulette. Heroes, looks and parts of the avatar can be looked at, and are marked while they are new.
class EventRouletteRewardImage : public Component {
public:
	void Setup(const EventRouletteSettings::BundleReward& bundleReward);
	void onInfoButtonClicked();

private:
	void show(Ref<Sprite> sprite, const std::string& text);
	void catPortraitCallback(Ref<CatSpritePack> pack);
	Ref<CatType> heroAtHighestRank() const;
	std::string lookId() const;
	bool isNew() const;

	Ref<Image> m_image;
	Ref<Label> m_text;
	Ref<Object> m_infoButton, m_notif;

	const EventRouletteSettings::BundleReward* m_bundleReward = nullptr;
	Ref<RunningTask> m_loading;

	FIELDS(EventRouletteRewardImage, m_image, m_text, m_infoButton, m_notif)
	OPERATIONS(EventRouletteRewardImage, onInfoButtonClicked)
};
