#pragma once

#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/assets/TextId.h"
#include "engine/draw/Sprite.h"
#include "heroes/definitions/CatGear.h"

#include <variant>

ENUM(ShowroomCategoryType, Sticker, Emoji, Text, DialogSpeaker, Background)
ENUM(ShowroomUnlockType, Free, Level, Purchase, Cat)

// How the player comes by something of the showroom.
struct ShowroomUnlockable {
	bool hasUnlocked() const;

	ShowroomUnlockType unlockType = ShowroomUnlockType::Free;
	std::string unlockId; // a level of the garrison, a shop item, or a hero of whatever rank

	FIELDS(ShowroomUnlockable, unlockType, unlockId)
};

struct ShowroomDecal : ShowroomUnlockable {
	ShowroomCategoryType category = ShowroomCategoryType::Sticker;
	Ref<Sprite> sprite;
	float scale = 1; // at 1 all are equally large, however they were drawn

	FIELDS(ShowroomDecal, category, sprite, scale)
};

struct ShowroomText : ShowroomUnlockable {
	Ref<Template> textPrefab; // with a ShowroomTextObject

	FIELDS(ShowroomText, textPrefab)
};

struct ShowroomDialogSpeaker : ShowroomUnlockable {
	std::string speakerId;
	bool croppable = false; // may be shown as a head alone

	FIELDS(ShowroomDialogSpeaker, speakerId, croppable)
};

struct ShowroomBackground : ShowroomUnlockable {
	std::string bundleId;             // a BattleBackground
	bool scrollableBackground = true; // shown larger than the stage, to be moved sideways

	FIELDS(ShowroomBackground, bundleId, scrollableBackground)
};

// Any of these, in the settings.
using ShowroomChoice =
    std::variant<const ShowroomDecal*, const ShowroomText*, const ShowroomDialogSpeaker*, const ShowroomBackground*>;
const ShowroomUnlockable& unlockableOf(const ShowroomChoice& choice);

struct ShowroomItemCollection {
	// In their authored order.
	std::vector<ShowroomChoice> choices(ShowroomCategoryType category) const;

	std::vector<ShowroomBackground> backgrounds;
	std::vector<ShowroomDecal> decals;
	std::vector<ShowroomDialogSpeaker> dialogSpeakers;
	std::vector<ShowroomText> texts;

	FIELDS(ShowroomItemCollection, backgrounds, decals, dialogSpeakers, texts)
};

struct EventShowroomItemCollection {
	std::string eventId; // an event's kind
	ShowroomItemCollection itemCollection;

	FIELDS(EventShowroomItemCollection, eventId, itemCollection)
};

struct ShowroomPose {
	TextId name;
	CatState catState = CatState::Standing; // the avatar has no sitting figure
	std::string animatorStateId;            // as ShowroomCatController takes it

	FIELDS(ShowroomPose, name, catState, animatorStateId)
};

// All that can be put into the showroom besides the heroes, and how figures can pose there.
class ShowroomSettings : public Asset {
public:
	static const ShowroomSettings& instance() { return Assets::settings<ShowroomSettings>(); }

	// Null when there is none.
	const ShowroomItemCollection* getEventCollection(std::string_view eventID) const;
	const ShowroomItemCollection* currentEventCollection() const;
	// The standard ones, then the premium ones, then those of the current event.
	std::vector<const ShowroomBackground*> getAllUnlockedBackgrounds() const;
	// What a shop item unlocks, in whatever collection.
	std::optional<ShowroomChoice> soldAs(const std::string& shopItemId) const;

	ShowroomItemCollection textCollection, standardCollection, premiumCollection;
	std::vector<EventShowroomItemCollection> showroomEvents;
	std::vector<ShowroomPose> poses; // figures begin in the first
	std::vector<Ref<Sprite>> m_moustaches;

	FIELDS(ShowroomSettings, textCollection, standardCollection, premiumCollection, showroomEvents, poses, m_moustaches)
};
