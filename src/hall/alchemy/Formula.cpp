#include "hall/alchemy/Formula.h"

#include "core/Player.h"
#include "core/ZevUtil.h"

bool Formula::isTimeGated() const { return m_availableFrom() > ZevrinTimeWrapper::Now(); }

bool Formula::isLevelLocked() const { return m_levelReq > Player::instance().garrison.Level(); }

int Formula::heroCount() const {
	int count = 0;
	for (const FormulaMaterial& line : m_mats) count += line.isHero() ? line.amount : 0;
	return count;
}

void Formula::pay(const std::vector<int>& heroIds) const {
	for (const FormulaMaterial& line : m_mats) {
		if (!line.isHero()) ZevUtil::subtractRewardMaterial(line.m_type, line.amount);
	}
	Player& player = Player::instance();
	for (const int id : heroIds) {
		player.cats.removeCat(id);
		++player.stats().crafting.sacrificedCats;
	}
	if (!heroIds.empty()) Log::info("Total Sacrifices: ", player.stats().crafting.sacrificedCats);
}
