#include "shop/CatContract.h"

#include "core/Player.h"
#include "heroes/CatTypeDatabase.h"

LISTED(CatContract)

Ref<CatData> CatContract::GrantCat() const {
	CatCollection& heroes = Player::instance().cats;
	const auto grade = static_cast<CatSettings::Grade>(CatTypeDatabase::getWeightedRandom(gradeWeights));
	Ref<CatType> type = CatTypeDatabase::instance().getRandomByGrade(grade);
	if (!type) { // all came just now; better one of them again than an empty box
		heroes.previousCats(grade).clear();
		type = CatTypeDatabase::instance().getRandomByGrade(grade);
	}
	const Ref<CatData> hero = heroes.GenerateNewCat(type);
	heroes.previousCats(grade).Enqueue(type->typeId);
	return hero;
}

Ref<CatData> CatContract::GrantCatWithID(const std::string& id) const {
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(id);
	return type ? Player::instance().cats.GenerateNewCat(type) : Ref<CatData>();
}
