#include "online/standings/StandingRows.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Sha256.h"
#include "online/alliance/AllianceBannerSettings.h"

LISTED(LeaderboardRow)
LISTED(AchievementRow)

namespace {
std::array<int, 4> bannerOf(const std::string& id) {
	const AllianceBannerSettings& parts = AllianceBannerSettings::instance();
	const std::string digits = sha256(id);
	const auto pick = [&digits](int place, const auto& list) {
		return static_cast<int>(std::stoul(digits.substr(4 * place, 4), nullptr, 16) % list.size());
	};
	std::array banner{pick(0, parts.m_bannerShapes), pick(1, parts.m_emblems), pick(2, parts.m_bannerColors),
	                  pick(3, parts.m_emblemColors)};
	if (parts.m_bannerColors[banner[2]].colorType == parts.m_emblemColors[banner[3]].colorType) {
		banner[3] = (banner[3] + 1) % static_cast<int>(parts.m_emblemColors.size());
	}
	return banner;
}
} // namespace

void LeaderboardRow::show(const GameServices::Place& place) {
	m_rank->setText(ZevUtil::displayNumber(place.rank));
	m_name->setText(place.name.empty() ? ReadXML::getString(ReadXML::Game, "standings_nameless") : place.name);
	m_level->setText(filled(ReadXML::getString(ReadXML::Game, "menu_cloud_level"), place.score));
	m_banner->SetWholeBanner(bannerOf(place.id));
	m_ownMark->setActive(place.id == GameServices::instance().accountId());
}

void AchievementRow::show(const Achievement& achievement, bool isEarned) {
	const char* goal = achievement.kind == Achievement::Kind::Level ? "achievement_level" : "achievement_heroes";
	m_title->setText(ReadXML::getString(ReadXML::Game, "achievement_" + achievement.id()));
	m_goal->setText(filled(ReadXML::getString(ReadXML::Game, goal), achievement.goal));
	m_earned->setActive(isEarned);
	m_locked->setActive(!isEarned);
}
