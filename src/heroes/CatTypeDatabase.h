#pragma once

#include "engine/assets/Bundle.h"
#include "engine/interface/Image.h"
#include "engine/scene/Task.h"
#include "heroes/definitions/CatNameData.h"

#include <unordered_map>

// Where everyone finds what heroes are: definitions by id, skills, chance draws from the boxes, and the
// sprites, which come in the background. It also holds the bundles of content that arrive while the game starts.
class CatTypeDatabase {
public:
	static CatTypeDatabase& instance();

	// Empty, with a line in the log, when there is no such definition.
	Ref<CatType> getCatType(const std::string& typeId);
	bool knows(const std::string& typeId);
	const CatNameData& catNameData();
	// Each hero once, without its rank: "knight".
	const std::vector<std::string>& getBaseTypes();

	const std::vector<Ref<Skill>>& skills() const { return m_skills; }
	// In the order of the ids.
	std::vector<Ref<Skill>> getSkill(const std::vector<std::string>& ids) const;

	// A hero of the boxes, or one of the calendar that the player had, but none of the last two drawn. May be empty;
	// then a draw among the collected ones, or with the last two forgotten, still helps.
	Ref<CatType> getRandomByGrade(CatSettings::Grade grade);
	Ref<CatType> getRandomCollectedByGrade(CatSettings::Grade grade);
	// An index, the likelier the greater its weight. The last one that has a weight comes one unit less often.
	static int getWeightedRandom(const std::vector<int>& weights);

	// The sprites of a look, or its portrait on an image. They come in a later frame, or never: when there are none,
	// or when all that was asked for is cancelled, as a screen does that turns a page. Who asks anew before they came
	// stops the task, so that the last wish counts.
	Ref<RunningTask> getSpritePack(Action<Ref<CatSpritePack>> callback, const std::string& spritePackId);
	Ref<RunningTask> AssignPortrait(const std::string& spritePackId, Ref<Image> image);
	void markAllLoadingAsCancelled() { ++m_cancellations; }

	// A bundle that could not be had arrives empty, so that the game goes on without it.
	struct Delivery {
		void arrive(Ref<Bundle> what) {
			bundle = what;
			hasArrived = true;
		}

		Ref<Bundle> bundle;
		bool hasArrived = false;
	};
	Delivery CatBundle, PlayerCatSpriteBundle, BattleBackroundsBundle, CutsceneSpriteBundle, EnemyPrefabBundle,
	    MusicClipBundle, LocBundle;
	// All but the language's.
	bool allBundlesLoaded() const;

private:
	CatTypeDatabase();
	std::vector<std::string> drawable(CatSettings::Grade grade);
	Task load(std::string spritePackId, Action<Ref<CatSpritePack>> callback);

	std::unordered_map<std::string, Ref<CatType>> m_catTypes;
	std::vector<std::string> m_baseTypes;
	std::vector<Ref<Skill>> m_skills;
	int m_cancellations = 0;
};
