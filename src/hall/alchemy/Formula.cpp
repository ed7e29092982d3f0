/*
 * Checks the formulas' data through rules, compares a formula with the clock and the garrison's
 * level, and collects its price from the player.
 */
#include "hall/alchemy/Formula.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/assets/Rules.h"
#include "heroes/definitions/CatType.h"

namespace {
const Rule<Formula> s_formulaRule([](const Formula& formula) {
	Rules::demandText({"Alchemy", formula.m_name});
	formula.m_availableFrom(); // throws for a day that there isn't
	// A pet has no CatType asset, so only heroes are looked up.
	if (!formula.m_catType.starts_with("pet_")) Rules::demandAsset<CatType>(formula.m_catType);
});
const Rule<FormulaMaterial> s_materialRule([](const FormulaMaterial& material) {
	if (material.isHero()) Rules::demandAsset<CatType>(CatType::idAt(material.id, CatSettings::Rank::Common));
});
} // namespace

bool Formula::isTimeGated() const { return m_availableFrom() > ZevrinTimeWrapper::Now(); }

bool Formula::isLevelLocked() const { return m_levelReq > Player::instance().garrison.Level(); }

int Formula::heroCount() const {
	int count = 0;
	for (const FormulaMaterial& line : m_mats) count += line.isHero() ? line.amount : 0;
	return count;
}

// Hero lines are skipped because the heroes go by heroIds, which isn't compared with heroCount().
// The count of sacrifices goes up with each hero removed; it also earns the pet Cain.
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
