#include "shop/CatContract.h"

#include "core/Player.h"
#include "heroes/CatTypeDatabase.h"

LISTED(CatContract)

namespace {
// Empty when the boxes hold no hero of that grade.
Ref<CatType> drawHero(CatSettings::Grade grade) {
	if (const Ref<CatType> type = CatTypeDatabase::instance().getRandomByGrade(grade)) return type;
	// All came just now; better one of them again than an empty box.
	Player::instance().cats.previousCats(grade).clear();
	return CatTypeDatabase::instance().getRandomByGrade(grade);
}
} // namespace

Ref<CatData> CatContract::GrantCat() const {
	CatCollection& heroes = Player::instance().cats;
	Ref<CatType> type = drawHero(static_cast<CatSettings::Grade>(CatTypeDatabase::getWeightedRandom(gradeWeights)));
	for (const auto grade : {CatSettings::Grade::Mythic, CatSettings::Grade::Rare, CatSettings::Grade::Common}) {
		if (!type) type = drawHero(grade);
	}
	const Ref<CatData> hero = heroes.GenerateNewCat(type);
	heroes.previousCats(type->grade).Enqueue(type->typeId);
	return hero;
}

Ref<CatData> CatContract::GrantCatWithID(const std::string& id) const {
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(id);
	return type ? Player::instance().cats.GenerateNewCat(type) : Ref<CatData>();
}
