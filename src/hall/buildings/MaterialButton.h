#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/animate/Animator.h"
#include "engine/assets/Lazy.h"
#include "engine/base/TimeSpan.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/sound/Sound.h"
#include "rewards/FlyingReward.h"
#include "rewards/RoomQuestion.h"

// A station in the yard that makes metal, wood or cloth. A bubble above it fills, and a tap collects what is there, or
// only gives it a nudge. Where the store has no room for all of it, the first tap only says so. Until the garrison has
// the level for it, the station is grey and only says when it opens.
class MaterialButton : public Component {
public:
	// Which of a station's three pictures goes with its level, counted from 0.
	static int tierOf(int stationLevel) { return stationLevel > 8 ? 2 : stationLevel > 3 ? 1 : 0; }

	// The highest garrison level at which a material's station is still locked.
	static int getLevelCap(RewardEnum type);
	static bool getLevelCapPerFarmingType(RewardEnum type);

	void pressed() { getLevelCapPerFarmingType(m_type) ? setNotifOff() : showTooltip(); }

private:
	void started() override;
	void regEvents();
	void showState();
	void updateStationSprite();
	void setTime(TimeSpan span, RewardEnum type);
	void timeIsOver(RewardEnum type);
	void setNotifOff();
	void showTooltip();

	RewardEnum m_type = RewardEnum::Wood;
	Ref<Image> m_stationImage;
	std::vector<Ref<Sprite>> m_stationSprites; // by tier
	Ref<Object> m_lock;
	Ref<Label> m_lockText;
	Ref<Object> m_bubble;
	Ref<Image> m_bubbleMask;
	Ref<Label> m_fillText, m_multiplierText;
	Ref<FlyingReward> m_getNumber;
	Lazy<RoomQuestion> m_roomQuestion;
	Ref<Sound> m_collectSound;

	FIELDS(MaterialButton, m_type, m_stationImage, m_stationSprites, m_lock, m_lockText, m_bubble, m_bubbleMask,
	       m_fillText, m_multiplierText, m_getNumber, m_roomQuestion, m_collectSound)
	OPERATIONS(MaterialButton, pressed)
};
