#pragma once

#include "avatar/CustomizePart.h"
#include "core/markers/NotificationWrapper.h"
#include "engine/assets/TextId.h"
#include "engine/base/Event.h"

#include <map>
#include <set>
#include <string>
#include <vector>

// What is new to look at, until the player has seen it. Screens show their marks by it. Hero and outfit marks end with
// the game; parts of the avatar wait in the save until they are claimed.
class NotificationManager {
public:
	// Something that the player is told once, over whatever screen is open.
	static inline Event<TextId> OnAnnounced;

	// Parts of the avatar that are unlocked and not yet claimed in its editor, by id.
	void setUnlockedPart(const std::string& id, CustomizePart part);
	// The part that comes with this shop item or reward.
	void setPartUnlockedBy(const std::string& unlockableId, CustomizePart part);
	void removeUnlockedPart(const std::string& id, bool save);
	void removeAllUnlockedParts();
	bool partsUnlocked() const { return !m_unhclaimedPlayerItems.empty(); }
	const std::map<std::string, CustomizePart>& getUnlockedParts() const { return m_unhclaimedPlayerItems; }

	// Base types of heroes met for the first time.
	void addNewCat(const std::string& baseType);
	void removeNewCat(const std::string& baseType);
	const std::vector<std::string>& getNewCats() const { return m_newCats; }
	// Outfits, whose ids begin with their hero's base type. One that came twice is new twice.
	void AddNewOutfit(const std::string& outfitId) { m_newOutfits.push_back(outfitId); }
	void RemoveNewOutfit(const std::string& outfitId);
	const std::vector<std::string>& GetNewOutfits() const { return m_newOutfits; }
	bool CatHasNewOutfit(const std::string& baseType) const;

	void setNewStoryQuest(bool isNew) { m_isNewStoryQuest = isNew; }
	bool checkNewStoryQuest() const { return m_isNewStoryQuest; }

	// What the shop has for the player, as it is now.
	const std::vector<std::string>& getBoxes();
	const std::vector<std::string>& getUpgrades();
	// Whether the shop item was among the boxes and upgrades that were listed last.
	bool checkShopWithID(const std::string& id) const;

	void FinishMission(int id);
	void RemoveFinishedMission(int id);
	bool AnyMissionFinished() const { return !m_finishedMissions.empty(); }
	// Forgets the missions that the player no longer has.
	void RemoveNonCurrentMissions(const std::set<int>& currentIds);

	// Announces a formula that the alchemists have learnt, and remembers that it did.
	void addUnlockedAlchemyFormulaNotif(const std::string& formula);
	bool hasUnlockedAlchemyFormulaNotif(const std::string& formula) const;

	bool IsFreeGemAvailable() const;
	// Whether to remind the player of the free gem, which is once in six hours.
	bool PromptsDailyGem();

	// What LocalPushManager keeps for the next start of the game.
	std::vector<NotificationWrapper> localNotifications;

private:
	std::map<std::string, CustomizePart> m_unhclaimedPlayerItems;
	std::vector<std::string> unlockedAlchemyFormulas;

	std::vector<std::string> m_newCats;
	std::vector<std::string> m_newOutfits;
	std::vector<std::string> m_boxes, m_upgrades;
	std::vector<int> m_finishedMissions;
	bool m_isNewStoryQuest = false;

	FIELDS(NotificationManager, m_unhclaimedPlayerItems, unlockedAlchemyFormulas, localNotifications)
};
