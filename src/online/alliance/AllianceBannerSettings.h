#pragma once

#include "avatar/OutfitColor.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"

// What the banners of alliances are put together from. They are remembered by their places in these lists, so new ones
// go to the end.
class AllianceBannerSettings : public Asset {
public:
	struct BannerColor {
		OutfitColor colorType = OutfitColor::Black;
		Color color;

		FIELDS(BannerColor, colorType, color)
	};

	static const AllianceBannerSettings& instance() { return Assets::settings<AllianceBannerSettings>(); }

	std::vector<Ref<Sprite>> m_bannerShapes;
	std::vector<Ref<Sprite>> m_bannerMasks; // the area of each shape that takes the banner's colour
	std::vector<Ref<Sprite>> m_emblems;
	std::vector<BannerColor> m_bannerColors, m_emblemColors;

	FIELDS(AllianceBannerSettings, m_bannerShapes, m_bannerMasks, m_emblems, m_bannerColors, m_emblemColors)
};
