/*
 * Works out what the player should save, keep or look for, from the hero collection, the alchemy
 * formulas, the list of upgrades and the current chapter. Nothing is stored between calls, so an
 * answer holds just until something is bought or a hero leaves. The helpers set what the formulas
 * ask for against the heroes who can be spared, and gather prices for the two questions about
 * gold.
 */
#include "tests/play/year/Wishes.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "events/ZevrinEventManager.h"
#include "hall/alchemy/AlchemySettings.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"
#include "heroes/definitions/Skill.h"
#include "heroes/evolve/EvolveCost.h"
#include "quests/QuestType.h"
#include "quests/tasks/Quest.h"
#include "shop/ShopDatabase.h"

namespace {
// The heroes and pets that can be had now, and never were.
std::vector<const AlchemyFormula*> newFriends() {
	std::vector<const AlchemyFormula*> friends = AlchemySettings::instance().listed();
	std::erase_if(friends, [](const AlchemyFormula* formula) {
		const bool isFriend = formula->makesHero() || formula->makesPet();
		return !isFriend || formula->isCollected() || formula->isLevelLocked();
	});
	return friends;
}

std::vector<const AlchemyFormula*> newEggs() {
	std::vector<const AlchemyFormula*> eggs = newFriends();
	std::erase_if(eggs, [](const AlchemyFormula* formula) { return formula->makesPet(); });
	return eggs;
}

// By name, how many heroes they take.
std::map<std::string, int> heroesWanted() {
	std::map<std::string, int> heroes;
	for (const AlchemyFormula* egg : newEggs()) {
		for (const FormulaMaterial& material : egg->m_mats) {
			// Adds up over the eggs: if one takes 1 mage and another 2, then 3 are wanted.
			if (material.isHero()) heroes[material.id] += material.amount;
		}
	}
	return heroes;
}

// Those without a heart, the best first.
std::vector<Ref<CatData>> sparesOf(const std::string& name) {
	const CatCollection& heroes = Player::instance().cats;
	const std::vector<int> dear = heroes.getFavoriteCatIDs();
	std::vector<Ref<CatData>> spares = heroes.getAllCats();
	std::erase_if(spares, [&](const Ref<CatData>& hero) {
		// The underscore ends the name, so that "mage" finds "mage_rare" but not a hero whose
		// longer name merely begins with it.
		return !hero->catTypeID.starts_with(name + "_") || std::ranges::count(dear, hero->id) > 0;
	});
	// Stable, so that heroes of equal level keep the collection's order and the cut in needs falls
	// on the same ones each time.
	std::ranges::stable_sort(spares, std::greater(), &CatData::Level);
	return spares;
}

// A material that isn't listed costs 0, which lets callers simply ask for more than 0.
int amountOf(RewardEnum material, const std::vector<QuestMaterial>& costs) {
	const auto cost = std::ranges::find(costs, material, &QuestMaterial::m_material);
	return cost == costs.end() ? 0 : cost->cost;
}

// How much of it the next chapter takes.
int takenByStory(RewardEnum material) {
	const Ref<QuestType> chapter = Player::instance().QuestM.getCurrentStoryQuest();
	return chapter ? amountOf(material, chapter->m_materialCost) : 0;
}

std::vector<int> pricesOfBuildings() {
	std::vector<int> prices;
	for (const std::string& building : ZevUtil::getUpgradeList())
		prices.push_back(ShopDatabase::GetItemByID(building)->price);
	return prices;
}

int priceOf(const AlchemyFormula& formula) {
	const auto gold = std::ranges::find(formula.m_mats, RewardEnum::Gold, &FormulaMaterial::m_type);
	return gold == formula.m_mats.end() ? 0 : gold->amount;
}

// Gold is taken out of a copy before the test, so the answer is also yes when there is gold enough
// already.
bool waitsOnlyForGold(const AlchemyFormula& egg) {
	std::vector<FormulaMaterial> others = egg.m_mats;
	std::erase_if(others, [](const FormulaMaterial& material) { return material.m_type == RewardEnum::Gold; });
	return ZevUtil::CanCraftAlchemyFormula(others) && Wishes::canSpareFor(egg);
}
} // namespace

bool Wishes::isKept(RewardEnum material) {
	return takenByStory(material) > 0 || std::ranges::any_of(ZevUtil::getUpgradeList(), [=](const std::string& id) {
		       const Ref<ShopItem> building = ShopDatabase::GetItemByID(id);
		       // A building counts once its gold is there, for from then on its materials are what
		       // holds it up.
		       return building->price <= Player::instance().garrison.Gold() &&
		              amountOf(material, building->m_materialCost) > 0;
	       });
}

bool Wishes::storyWaitsForBoss() {
	const Player& player = Player::instance();
	const Ref<QuestType> chapter = player.QuestM.getCurrentStoryQuest();
	const auto fightsBoss = [&](const Ref<CatData>& hero) {
		const Ref<Quest> quest = player.tasks.getTask(hero->taskId).as<Quest>();
		return quest && quest->battleType == BattleType::Boss;
	};
	return chapter && std::ranges::any_of(chapter->getSkills(), [&](const Ref<Skill>& skill) {
		       // One hero with the skill who isn't fighting a boss is enough for that skill not to
		       // wait.
		       return std::ranges::all_of(ZevUtil::GetAllCatDataWithSkill(skill->id, player.cats.getAllCats()),
		                                  fightsBoss);
	       });
}

bool Wishes::canSpareFor(const Formula& formula) {
	return std::ranges::all_of(formula.m_mats, [](const FormulaMaterial& material) {
		if (!material.isHero()) {
			const int kept = takenByStory(material.m_type);
			// If the chapter takes 30 and the formula 20, then 50 is enough and 49 is not. A
			// material that the chapter doesn't take passes whatever its amount; whether there is
			// enough of it is for CanCraftAlchemyFormula to say.
			return kept == 0 || ZevUtil::getRewardMaterial(material.m_type) - material.amount >= kept;
		}
		const auto isGoodEnough = [&](const Ref<CatData>& hero) { return hero->Level() >= material.level; };
		// Heroes with a heart aren't among the spares, and those below the asked level don't
		// count.
		return std::ranges::count_if(sparesOf(material.id), isGoodEnough) >= material.amount;
	});
}

bool Wishes::needs(int heroId) {
	return std::ranges::any_of(heroesWanted(), [heroId](const auto& wanted) {
		std::vector<Ref<CatData>> spares = sparesOf(wanted.first);
		// The best stand first, so the weakest drop out: of spares with levels 9, 7 and 5 where
		// two are wanted, the one of level 5 isn't needed.
		if (std::ssize(spares) > wanted.second) spares.resize(wanted.second);
		return std::ranges::count(spares, heroId, &CatData::id) > 0;
	});
}

bool Wishes::wantsAnother(const std::string& heroType) {
	const std::string name = heroType.substr(0, heroType.find('_'));
	// For a name that no egg asks for, the index puts a 0 into the temporary map, and no count is
	// less than that.
	return std::ssize(sparesOf(name)) < heroesWanted()[name];
}

int Wishes::goldToSave() {
	std::vector<int> prices = pricesOfBuildings();
	for (const AlchemyFormula* egg : newEggs()) {
		// An egg that lacks something else too is left out, so that no gold lies idle for it.
		if (waitsOnlyForGold(*egg)) prices.push_back(priceOf(*egg));
	}
	// The cheapest goal counts: buildings for 900 and 1500 and an egg for 700 give 700.
	return prices.empty() ? 0 : std::ranges::min(prices);
}

int Wishes::dearestGoals() {
	std::vector<int> prices = pricesOfBuildings();
	// Goes in unconditionally, so there is at least one price in the list.
	prices.push_back(ShopDatabase::GetItemByID("contract.elite")->price);
	for (const AlchemyFormula* formula : newFriends()) prices.push_back(priceOf(*formula));
	for (const Ref<CatData>& hero : Player::instance().cats.getAllCats()) {
		const Ref<CatType> type = CatTypeDatabase::instance().getCatType(hero->catTypeID), next = type->next();
		// There is no next type at the highest rank. Each hero adds a price of their own, so two
		// heroes' ranks can be the two dearest.
		if (next) prices.push_back(EvolveCost::of(type->grade).GetRealGoldCost(next->rank));
	}
	std::ranges::sort(prices, std::greater());
	// Adds a 0 if the contract was the only price, so that both places can be read below.
	prices.resize(2);
	return prices[0] + prices[1];
}

std::map<RewardEnum, int> Wishes::goodsOfSeason() {
	std::map<RewardEnum, int> goods;
	for (const AlchemyFormula& formula : AlchemySettings::instance().m_formulas) {
		// Formulas that the player has collected already count here too, unlike in newFriends.
		if (formula.m_eventName.empty() || !formula.isInSeason()) continue;
		for (const FormulaMaterial& material : formula.m_mats) {
			if (ZevrinEventManager::isEventReward(material.m_type)) goods[material.m_type] += material.amount;
		}
	}
	return goods;
}
