#pragma once

#include "engine/interface/Image.h"

// An ornament in the metal of the player's VIP rank, which the image of its object shows while VIP days last.
class VIP_FrameImage : public Component {
public:
	CLASS_ENUM(FrameType, GuildIcon, GuildLevelBar, ChatFrame, LevelShield, LevelCoin)

private:
	void created() override;
	void bindToPlayer();
	void UpdateImage();

	FrameType m_frameType = FrameType::GuildIcon;

	FIELDS(VIP_FrameImage, m_frameType)
};
