#pragma once

#include "avatar/CustomizePart.h"
#include "core/garrison/Guild.h"
#include "core/rewards/RewardEnum.h"
#include "engine/assets/Assets.h"
#include "engine/base/DateTime.h"
#include "engine/base/Files.h"
#include "engine/data/Enum.h"
#include "engine/draw/Graphic.h"
#include "engine/interface/Label.h"
#include "hall/alchemy/AlchemyCraftables.h"
#include "services/GameAnalyticsManager.h"

class CatData;
class CatOutfit;
class CatType;
class CutsceneDialog;
class Image;
class Picture;
class Player;
class QuestType;
struct FormulaMaterial;

// How wide the window is for its height, named after the screens that are so.
ENUM(AspectRatio, None, Computer, TV, Pad, LongPhone)

// What the pictures show that the player takes.
ENUM(ScreenShotType, PlayerProfile, CatScreenShot)

// Helpers that many screens share, in groups by topic. Each group has a source file of its own.
class ZevUtil {
public:
	// Times and numbers: ZevUtilTime.cpp

	// The current day, one second old: what the daily counters compare with.
	static DateTime Today();
	// "1d 2h " or "4m 30s", in the player's language. Unless they are forced, seconds only show below an hour.
	static std::string displayTimespan(TimeSpan span, bool forceSeconds);
	// Gems for ending a wait of so many hours at once.
	static int GetMaxGemCost(float hours);
	// The same for a guild's chest, by the guilds' own prices.
	static int GetMaxGemCostReputation(float hours);
	static std::string ToRoman(int number);
	// "1 234 567"
	static std::string displayNumber(int number);
	// A number such as "4.99" as the player's language writes it.
	static std::string withLocalPoint(std::string number);

	// What the player holds, by its kind: ZevUtilCounters.cpp
	// Unknown kinds are logged; asking for them gives -1, changing them does nothing.

	// The id says which hero, where heroes are counted.
	static int getRewardMaterial(RewardEnum name, const std::string& id = "");
	static void setMaterial(RewardEnum name, int amount); // adds it
	static void subtractRewardMaterial(RewardEnum name, int amount);
	// The level of the station that makes a material.
	static int getFarmLevel(RewardEnum name);
	static int getMatMaxStorage(RewardEnum name);
	// Whether all is there but the heroes, which the player chooses.
	static bool CanCraftAlchemyFormula(const std::vector<FormulaMaterial>& materials);
	static std::string buffId(AlchemyCraftables craftable); // "SpeedPotion" for Speed_Potion
	static int getCraftable(AlchemyCraftables craftable);
	static void setCraftable(AlchemyCraftables craftable, int amount); // adds it; a buff begins anew instead
	static int getCraftableCapacity(AlchemyCraftables craftable);

	// The guilds' standing: ZevUtilGuilds.cpp

	static int GetRepTokens(Guild guild);
	static int GetBoughtRepTokens(Guild guild);
	static int GetRepExp(Guild guild);
	static int GetRepLevel(Guild guild);
	static void AddRepTokens(Guild guild, int tokens);
	static void AddBoughtRepTokens(Guild guild, int tokens);
	static void AddRepExp(Guild guild, int exp);
	static void SetRepLevel(Guild guild); // one more
	static bool IsRepRewardAvailable(Guild guild);
	static void ClaimRepReward(Guild guild);

	// Heroes, the avatar and the shop: ZevUtilHeroes.cpp

	static int getTotalCats(); // that the book of heroes shows
	// Heroes that the player ever had, at any rank.
	static int getCollectedUniqueCats();
	// The same as two saved games compare it: a hero whose name begins with another's counts for both.
	static int getCollectedUniqueCats(const Player& player);
	static bool getCatAnyTypeCollected(const std::string& catType);
	// The looks that a hero may wear; with those of the present season that the player could still buy, or without
	// those that come with its ranks.
	static std::vector<Ref<CatOutfit>> getUnlockedOutfits(const std::string& catType, bool showEvents, bool skipEvo);
	// Whether the player could pay for the next rank.
	static bool isCatUpgradable(const CatType& ct);
	static std::vector<int> getUpgradeableCatList();
	// Shop items that the player can afford: hero boxes, and upgrades that are due.
	static std::vector<std::string> getBoxesList();
	static std::vector<std::string> getUpgradeList();
	// The player's heroes who have the skill; all of them for an empty id.
	static std::vector<Ref<CatData>> GetAllCatDataWithSkill(const std::string& skillID, std::vector<Ref<CatData>> cats);
	static std::vector<Ref<CatData>> GetAllCatDataWithTrait(const std::string& traitID, std::vector<Ref<CatData>> cats);

	// "knight" of "knight_common".
	static std::string getStartString(const std::string& st);
	static std::string getCommonFromBaseType(const std::string& baseType) { return baseType + "_common"; }
	static std::string getTailFromBaseId(const std::string& baseId) { return baseId + "_empty"; }
	static std::pair<std::string, std::string> splitPartString(const std::string& part);
	// The icon of a kind of avatar parts.
	static std::string getPlayerPartTypeSpriteString(CustomizePart part);
	// Unlocks the part of the avatar that an id such as "playercat_outfit_Beekeeper_Yellow" names.
	static void buyLeaderPart(const std::string& shopItemID);

	// Small animations: ZevUtilTime.cpp

	// Counts the label from one number to the other.
	static Task textAnim(Ref<Label> label, int from, int to, float seconds);
	// From one colour to the other and back again; the step is a share of the way in each frame.
	static Task colorLerpPingPong(Ref<Graphic> graphic, Color a, Color b, float stepSpeed);

	// Scenes, files and the like: ZevUtilApp.cpp

	// The one way to change scenes: raises the events of SceneChangeEventManager and goes through the loading screen.
	static void LoadScene(const std::string& sceneName, Action<> callback = {});
	// Hands over one asset of a bundle once it is there. When it can't be had, that is reported and nothing follows.
	template<class T>
	static Task LoadAssetFromBundle(Ref<Bundle> bundle, Action<Ref<T>> callback, std::string assetID,
	                                GameAnalyticsManager::Severity severity = GameAnalyticsManager::Severity::Debug);
	// The image only shows once it has its picture.
	static Task LoadBattleBackgroundAndSetImage(Ref<Bundle> bundle, Ref<Image> image, std::string assetID);
	// A quest's "first" or "last" dialog; none unless it is a chapter of a story.
	static Ref<CutsceneDialog> getStoryQuestDialog(const QuestType& type, std::string_view dialogType);
	// Pictures that the player takes: each kind takes the place of the last one.
	static std::string getScreenshotName(ScreenShotType type);
	static std::filesystem::path getScreenShotPath(const std::string& name) { return Files::dataFolder() / name; }
	static void saveScreenshotTextureToHDD(const Picture& picture, const std::string& name);
	static AspectRatio getAspectRatioFromAspectValue(float aspect);
	// The player's id with the online services; empty before there is one.
	static std::string GetUserId();
};

template<class T> Task ZevUtil::LoadAssetFromBundle(Ref<Bundle> bundle, Action<Ref<T>> callback, std::string assetID,
                                                    GameAnalyticsManager::Severity severity) {
	co_await nextFrame();
	if (const Ref<T> asset = Assets::findIn<T>(bundle, assetID)) {
		callback(asset);
	} else {
		GameAnalyticsManager::NewErrorEvent(severity, "ZevUtil  | LoadAssetFromBundle() | assetID " + assetID);
	}
}
