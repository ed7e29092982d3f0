/*
 * Puts a banner together from four indexes into AllianceBannerSettings. SetBannerOf derives them
 * from an account's id, so the same id and the same lists give the same banner everywhere, with
 * nothing stored.
 */
#include "online/alliance/AllianceBanner.h"

#include "engine/base/Sha256.h"
#include "online/alliance/AllianceBannerSettings.h"

LISTED(AllianceBanner)

void AllianceBanner::SetBannerOf(const std::string& account) {
	const AllianceBannerSettings& parts = AllianceBannerSettings::instance();
	const std::string digits = sha256(account);
	const auto pick = [&digits](int place, const auto& list) {
		// Each part reads four hexadecimal digits of its own. Place 1 takes digits 4 to 7: "00ff"
		// is 255, which in a list of 10 gives index 5. No list may be empty, as the remainder
		// needs a size above zero.
		return static_cast<int>(std::stoul(digits.substr(4 * place, 4), nullptr, 16) % list.size());
	};
	std::array banner{pick(0, parts.m_bannerShapes), pick(1, parts.m_emblems), pick(2, parts.m_bannerColors),
	                  pick(3, parts.m_emblemColors)};
	// An emblem in its banner's colour would be hard to see, so it takes the next colour, from the
	// last back to the first: of 8 colours, index 7 becomes 0.
	if (parts.m_bannerColors[banner[2]].colorType == parts.m_emblemColors[banner[3]].colorType) {
		banner[3] = (banner[3] + 1) % static_cast<int>(parts.m_emblemColors.size());
	}
	SetWholeBanner(banner);
}

void AllianceBanner::SetWholeBanner(const std::array<int, 4>& indexes) {
	SetBannerShape(indexes[0]);
	SetEmblemShape(indexes[1]);
	SetBannerColor(indexes[2]);
	SetEmblemColor(indexes[3]);
}

void AllianceBanner::SetBannerShape(int index) {
	const AllianceBannerSettings& settings = AllianceBannerSettings::instance();
	m_shield->setSprite(settings.m_bannerShapes.at(index));
	// Shapes and masks are paired by index, so both lists must have the same length; at() throws
	// beyond the end.
	m_colorFill->setSprite(settings.m_bannerMasks.at(index));
}

void AllianceBanner::SetEmblemShape(int index) {
	m_emblem->setSprite(AllianceBannerSettings::instance().m_emblems.at(index));
}

void AllianceBanner::SetBannerColor(int index) {
	m_colorFill->setColor(AllianceBannerSettings::instance().m_bannerColors.at(index).color);
}

void AllianceBanner::SetEmblemColor(int index) {
	m_emblem->setColor(AllianceBannerSettings::instance().m_emblemColors.at(index).color);
}
