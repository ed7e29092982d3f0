#include "online/alliance/AllianceBanner.h"

#include "online/alliance/AllianceBannerSettings.h"

LISTED(AllianceBanner)

void AllianceBanner::SetWholeBanner(const std::array<int, 4>& indexes) {
	SetBannerShape(indexes[0]);
	SetEmblemShape(indexes[1]);
	SetBannerColor(indexes[2]);
	SetEmblemColor(indexes[3]);
}

void AllianceBanner::SetBannerShape(int index) {
	const AllianceBannerSettings& settings = AllianceBannerSettings::instance();
	m_shield->setSprite(settings.m_bannerShapes.at(index));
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
