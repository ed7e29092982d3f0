/*
 * Holds a look in progress as copies of catalogue parts, apart from the player's record until
 * writeTo puts the ids there. The offered lists are filled once, at construction; choices narrows
 * the tails to the worn base, and designs and step work on the result. Changes pass through wear,
 * which refuses what isn't offered, but wearSaved goes round it, as a saved part need not be on
 * offer. A tail's id must begin with the base's, so a new base brings a new tail.
 */
#include "avatar/editor/AvatarDraft.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/base/Random.h"

#include <algorithm>

namespace {
std::string& idIn(PlayerCatManager& record, CustomizePart kind) {
	// The order must follow CustomizePart. The reference lets the same function serve for reading
	// the record and for writing it.
	const std::array ids{&record.m_playerCatFace,     &record.m_playerCatBase,       &record.m_playerCatTail,
	                     &record.m_playerCatItemGear, &record.m_playerCatOutfitGear, &record.m_playerCatWeapon};
	return *ids.at(static_cast<std::size_t>(kind));
}

// "Tabby" of "Tabby_Gray". Each tail is a design by itself.
std::string designOf(CustomizePart kind, const std::string& id) {
	return kind == CustomizePart::Hair ? id : ZevUtil::getStartString(id);
}
} // namespace

AvatarDraft::AvatarDraft(Parts (*offer)(const Parts&)) {
	// Must come before wearSaved, which may have to pick a tail from these lists.
	for (const CustomizePart kind : kinds)
		m_offered.at(static_cast<std::size_t>(kind)) =
		    offer(PlayerCatSpriteDatabase::instance().GetAllPartsOfType(kind));
	wearSaved();
}

bool AvatarDraft::isSaved(CustomizePart kind) const {
	return worn(kind).stringID == idIn(Player::instance().m_playerCatManager, kind);
}

const PlayerCatPart* AvatarDraft::find(CustomizePart kind, const std::string& id) const {
	if (kind == CustomizePart::SIZE) return nullptr;
	const auto part = std::ranges::find(offered(kind), id, &PlayerCatPart::stringID);
	return part == offered(kind).end() ? nullptr : &*part;
}

AvatarDraft::Parts AvatarDraft::choices(CustomizePart kind) const {
	if (kind != CustomizePart::Hair) return offered(kind);
	Parts tails;
	// The base "Plain_Black" admits "Plain_Black_default" but no tail of another coat.
	for (const PlayerCatPart& tail : offered(kind))
		if (tail.stringID.starts_with(worn(CustomizePart::Base).stringID)) tails.push_back(tail);
	return tails;
}

AvatarDraft::Parts AvatarDraft::designs(CustomizePart kind) const {
	const auto design = [kind](const PlayerCatPart& part) { return designOf(kind, part.stringID); };
	Parts found;
	for (const PlayerCatPart& part : choices(kind)) {
		// A design keeps the place where it was first met, even if a lower colour found later
		// takes over its entry.
		const auto earlier = std::ranges::find(found, design(part), design);
		if (earlier == found.end()) {
			found.push_back(part);
		} else if (part.color < earlier->color) {
			*earlier = part;
		}
	}
	return found;
}

int AvatarDraft::findPartIndex(CustomizePart kind, const std::string& id) const {
	const Parts all = designs(kind);
	for (int i = 0; i < std::ssize(all); ++i)
		if (designOf(kind, all[i].stringID) == designOf(kind, id)) return i;
	return 0;
}

AvatarDraft::Parts AvatarDraft::variants(CustomizePart kind) const {
	Parts found;
	if (kind == CustomizePart::Hair) return found;
	for (const PlayerCatPart& part : offered(kind))
		if (designOf(kind, part.stringID) == designOf(kind, worn(kind).stringID)) found.push_back(part);
	std::ranges::stable_sort(found, {}, &PlayerCatPart::color);
	return found;
}

bool AvatarDraft::wear(CustomizePart kind, const std::string& id) {
	const PlayerCatPart* part = find(kind, id);
	if (!part || (kind == CustomizePart::Hair && !id.starts_with(worn(CustomizePart::Base).stringID))) return false;
	// Must be known before the next line overwrites the worn base. Choosing the same base again
	// keeps the tail.
	const bool isAnotherBase = kind == CustomizePart::Base && id != worn(kind).stringID;
	m_worn.at(static_cast<std::size_t>(kind)) = *part;
	if (isAnotherBase) wearFirstTail();
	return true;
}

void AvatarDraft::step(CustomizePart kind, bool forward) {
	const Parts all = designs(kind);
	const int count = static_cast<int>(all.size());
	if (count < 2) return;
	// Adding count - 1 steps back without going negative: of 5 designs, back from 0 is (0 + 4) % 5
	// = 4, and forward from 4 is (4 + 1) % 5 = 0.
	wear(kind, all[(findPartIndex(kind, worn(kind).stringID) + (forward ? 1 : count - 1)) % count].stringID);
}

void AvatarDraft::wearAnyOwned(CustomizePart kind) {
	const auto unclaimed = Player::instance().notifManager.getUnlockedParts();
	Parts owned = choices(kind);
	// Parts whose unlocking is still unclaimed are left out, so that chance doesn't reveal them.
	// If nothing remains, the look stays as it is.
	std::erase_if(owned, [&unclaimed](const PlayerCatPart& part) {
		return !part.isOwned() || unclaimed.contains(part.stringID);
	});
	if (!owned.empty()) wear(kind, Random::shared().pick(owned).stringID);
}

void AvatarDraft::wearSaved() {
	for (const CustomizePart kind : kinds) {
		const std::string& id = idIn(Player::instance().m_playerCatManager, kind);
		m_worn.at(static_cast<std::size_t>(kind)) = PlayerCatSpriteDatabase::instance().getPart(id, kind);
	}
	if (!worn(CustomizePart::Hair).stringID.starts_with(worn(CustomizePart::Base).stringID)) wearFirstTail();
}

void AvatarDraft::writeTo(PlayerCatManager& record) const {
	for (const CustomizePart kind : kinds) idIn(record, kind) = worn(kind).stringID;
}

void AvatarDraft::wearFirstTail() {
	const Parts tails = choices(CustomizePart::Hair);
	if (!tails.empty()) wear(CustomizePart::Hair, tails.front().stringID);
}
