#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/base/DateTime.h"
#include "engine/draw/Sprite.h"

#include <vector>

// One of the things that a formula takes. Heroes come before all else.
struct FormulaMaterial {
	RewardEnum m_type = RewardEnum::RareMetal;
	int amount = 0;
	std::string id; // of the hero, without its rank, where heroes are taken
	int level = -1; // that they must have

	bool isHero() const { return m_type == RewardEnum::SpecialCat; }

	FIELDS(FormulaMaterial, m_type, amount, id, level)
};

// How something is made: out of what, in how many minutes, by whom and from when on.
class Formula {
public:
	DateTime m_availableFrom() const { return DateTime(m_startYear, m_startMonth, m_startDay); }
	bool isTimeGated() const;
	bool isLevelLocked() const;
	// How many heroes it takes altogether.
	int heroCount() const;
	// Takes the materials, and the heroes that the player chose for it. The caller has checked both, and saves.
	void pay(const std::vector<int>& heroIds) const;

	std::string m_name; // also its text in the sheet Alchemy
	int m_createDuration = 0;
	std::vector<FormulaMaterial> m_mats;
	int m_rewardAmount = 1;
	int m_levelReq = 1; // of the garrison
	std::string m_description;
	Ref<Sprite> m_displayImage;
	Ref<Sprite> m_rewardImage;
	std::string m_catType;    // the hero, or "pet_" and the pet's id
	bool m_legendary = false; // a hero of whom there is only one
	std::string m_eventName;

private:
	int m_startDay = 1, m_startMonth = 1, m_startYear = 1990;

	FIELDS(Formula, m_name, m_createDuration, m_mats, m_rewardAmount, m_levelReq, m_description, m_displayImage,
	       m_rewardImage, m_catType, m_legendary, m_eventName, m_startDay, m_startMonth, m_startYear)
};
