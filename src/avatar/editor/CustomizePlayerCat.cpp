/*
 * Runs the avatar editor on a draft that may wear parts the player doesn't own. The refresh method
 * derives the rows, colour marks, arrow prompts, offer and buttons anew from the draft and from
 * the notification manager's list of unclaimed parts, so whatever changes either of them has to be
 * followed by it. The method confirmCat writes the draft to the player's record only when
 * blocksConfirm holds for no kind, and then starts the profile picture as a task. The picture for
 * sharing also goes through sitFor, but may show a look that isn't saved.
 */
#include "avatar/editor/CustomizePlayerCat.h"

#include "avatar/editor/PlayerCatBuyButton.h"
#include "avatar/editor/UnlockCatDisplayCase.h"
#include "avatar/pictures/CaptureScreenshot.h"
#include "avatar/pictures/LoadPicture.h"
#include "avatar/pictures/Portrait.h"
#include "avatar/pictures/ShareScreenshot.h"
#include "battle/preview/UltimatePreview.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneMessenger.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Random.h"
#include "engine/draw/ParticleSystem.h"
#include "events/EventSettings.h"
#include "frame/display/ColorManager.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/widgets/WhileShown.h"
#include "goals/missions/MissionBase.h"
#include "quests/reputation/ReputationSettings.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(CustomizePlayerCat)

namespace {
using Unlock = PlayerCatPart::UnlockType;

NotificationManager& news() { return Player::instance().notifManager; }

bool isUnclaimed(const PlayerCatPart& part) { return news().getUnlockedParts().contains(part.stringID); }

// Empty for a part that no level brings.
std::string levelNeededFor(const PlayerCatPart& part) {
	// Both kinds of part are filled with levelReq, and only the text around the number differs for
	// VIP.
	if (part.unlockType != Unlock::LevelUp && part.unlockType != Unlock::VIP) return "";
	const char* id = part.unlockType == Unlock::VIP ? "menu_customize_vip_unlock" : "menu_customize_unlock";
	return filled(ReadXML::getString(ReadXML::Game, id), part.levelReq);
}

// The mark of the part's season, of the outfit boxes or of its guild, where it has one.
Ref<Sprite> originOf(const PlayerCatPart& part) {
	using enum EventSettings::EventNames;
	const EventSettings& events = EventSettings::instance();
	const EventSettings::EventRarityGems* gem = nullptr;
	// The event wins over the way of unlocking: an outfit box part with an eventID gets the mark
	// of that event, not the one of the boxes.
	if (!part.eventID.empty()) {
		gem = events.GetEventGem(part.eventID);
	} else if (part.unlockType == Unlock::OutfitBox) {
		gem = events.GetEventGem(Outfitbox);
	} else if (part.unlockType == Unlock::Reputation) {
		// The guild's value is the index here, so the order has to follow the Guild enum: value 0
		// gives Whiskers, 1 MightyLions and 2 Zenpaws. NONE is sorted out before the lookup, and
		// at() throws for a value beyond the table.
		static constexpr std::array byGuild{Whiskers, MightyLions, Zenpaws};
		const Guild guild = ReputationSettings::instance().getGuildFromRewardId(part.unlockableID);
		if (guild != Guild::NONE) gem = events.GetEventGem(byGuild.at(static_cast<std::size_t>(guild)));
	}
	return gem ? gem->m_rarityGem : Ref<Sprite>();
}
} // namespace

void CustomizePlayerCat::started() {
	begin(&PlayerCatSpriteDatabase::getAvailablePlayerCatParts);
	// Comes before the refresh below, so that no prompt or claim button is drawn for a claim that
	// is about to go.
	forgetNeedlessClaims();
	refresh();
	m_playerCat->OnEarsForcedChanged.add(this, &CustomizePlayerCat::UpdateEarToggle);
	m_profileCapture->OnPictureSaved.add(this, &CustomizePlayerCat::ProfilePicSavedCallback);
	m_shareCapture->OnPictureSaved.add(this, &CustomizePlayerCat::showScreenshotCallback);
	// A window that closes may have sold a part.
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &CustomizePlayerCat::refresh);

	SceneMessenger& messenger = SceneMessenger::instance();
	// Another scene may have asked for a part. The exchange empties the request as it is read, so
	// the same part isn't put on again the next time the editor opens.
	findAndSelectPart(std::exchange(messenger.m_itemsToShow, ""), messenger.m_partToShow);
}

// A new part that is gone, or isn't the player's after all, could never be claimed. One that the avatar wears already
// needs no claim: its level was reached, and its prize put off.
void CustomizePlayerCat::forgetNeedlessClaims() {
	// A copy, because the loop removes entries from the list it was taken from.
	const auto unclaimed = news().getUnlockedParts();
	for (const auto& [id, kind] : unclaimed) {
		const PlayerCatPart* part = m_draft->find(kind, id);
		// A part that comes with a hero keeps its notice even when isOwned denies it. The null
		// check has to stand first, as an id that isn't offered yields no part.
		const bool isThePlayers = part && (part->unlockType == Unlock::Cat || part->isOwned());
		if (isThePlayers && m_draft->worn(kind).stringID != id) continue;
		Log::debug("Removed unlocked part: ", id);
		news().removeUnlockedPart(id, true);
	}
}

// Choosing.

void CustomizePlayerCat::findAndSelectPart(const std::string& id, CustomizePart kind) {
	if (m_draft->wear(kind, id)) selectPart(kind);
}

void CustomizePlayerCat::selectRandomParts() {
	using enum CustomizePart;
	// The last kind drawn stays selected, which is Base when the coat is drawn too. With every
	// kind kept, the selection doesn't move. The tail isn't in this list because its ids depend on
	// the base: drawCoat sees to it, so a kept base leaves the tail alone as well.
	for (const CustomizePart kind : {Item, Face, Outfit, Weapon}) {
		if (m_lockedParts.contains(kind)) continue;
		m_draft->wearAnyOwned(kind);
		m_currentPart = kind;
	}
	if (!m_lockedParts.contains(Base)) drawCoat();
	refresh();
	click();
}

// A tail that is to be kept changes its coat with the rest of the cat.
void CustomizePlayerCat::drawCoat() {
	using enum CustomizePart;
	// A tail's id is its base's id followed by the design. With base "grey" and tail "grey_long"
	// this leaves "_long", which the new base's id is put in front of below. It has to be read
	// before the new base is drawn, while the worn tail and base still belong together.
	const std::string tailDesign = m_draft->worn(Hair).stringID.substr(m_draft->worn(Base).stringID.size());
	m_draft->wearAnyOwned(Base);
	if (m_lockedParts.contains(Hair)) {
		m_draft->wear(Hair, m_draft->worn(Base).stringID + tailDesign);
	} else {
		m_draft->wearAnyOwned(Hair);
	}
	m_playerCat->EarToggle(Random::shared().range(0, 2) == 1);
	m_currentPart = Base;
}

void CustomizePlayerCat::LockRandomizePart(bool isKept) {
	if (isKept) {
		// Repeating either call does no harm, since a set takes an id once and erasing a missing
		// one does nothing.
		m_lockedParts.insert(m_currentPart);
	} else {
		m_lockedParts.erase(m_currentPart);
	}
	rowOf(m_currentPart).m_keptMark->setActive(isKept);
}

void CustomizePlayerCat::RevertToSavedCat() {
	m_draft->wearSaved();
	// The ears aren't part of the draft, so wearSaved doesn't bring them back and they are read
	// from the player's record.
	m_playerCat->EarToggle(Player::instance().m_playerCatManager.m_upwardsEars);
	selectPart(CustomizePart::Face);
}

void CustomizePlayerCat::EarToggle() {
	m_playerCat->EarToggle();
	UpdateEarToggle();
	click();
}

// Passes on the selected part whatever its kind. It is refresh that shows the button only for a
// part with a special ultimate.
void CustomizePlayerCat::showUltimate() { lazy<UltimatePreview>()->ShowWeapon(currentPart().stringID); }

// The rules.

// A new tail of another base is found by way of that base.
std::set<std::string> CustomizePlayerCat::newParts(CustomizePart kind) const {
	using enum CustomizePart;
	std::set<std::string> ids;
	for (const auto& [id, itsKind] : news().getUnlockedParts()) {
		const auto isItsBase = [&](const PlayerCatPart& base) { return id.starts_with(base.stringID); };
		// Tails are matched to bases by the start of their id. While "grey" is worn, a new
		// "grey_long" is listed under Hair as itself, but a new "white_long" is listed under Base
		// as "white". Once the player puts on "white", the tail moves to Hair. Two new tails of
		// one base give that base's id once, and a tail whose base isn't offered is listed
		// nowhere.
		if (itsKind != Hair || isItsBase(m_draft->worn(Base))) {
			if (itsKind == kind) ids.insert(id);
		} else if (kind == Base) {
			const auto base = std::ranges::find_if(m_draft->offered(Base), isItsBase);
			if (base != m_draft->offered(Base).end()) ids.insert(base->stringID);
		}
	}
	return ids;
}

// A kitten needs no claim, and neither does the tail that comes with a base.
bool CustomizePlayerCat::blocksConfirm(CustomizePart kind) const {
	const PlayerCatPart& part = m_draft->worn(kind);
	// Index 0 among the tails marks the one that needs no claim. It can still block through
	// isLocked, which is asked without exceptions.
	const bool comesWithBase = kind == CustomizePart::Hair && m_draft->findPartIndex(kind, part.stringID) == 0;
	return m_draft->isLocked(kind) || (isUnclaimed(part) && part.unlockType != Unlock::Cat && !comesWithBase);
}

bool CustomizePlayerCat::hasErrors() const {
	return std::ranges::any_of(AvatarDraft::kinds, [this](CustomizePart kind) { return blocksConfirm(kind); });
}

// Showing the draft.

void CustomizePlayerCat::refresh() {
	// The base class goes first, because showColorMarks only marks colour buttons that are already
	// laid out for the draft.
	AvatarEditor::refresh();
	for (const CustomizePart kind : AvatarDraft::kinds) showRow(kind);
	showColorMarks();
	showArrowPrompts();
	showOffer();
	UpdateEarToggle();
	m_ultimateButton->object()->setActive(!currentPart().specialUltimate.empty());
	m_randomizePartLock->setOn(m_lockedParts.contains(m_currentPart));
	// It looks dead but takes the tap, to say what is wrong.
	m_confirmButton->setWithinReach(!hasErrors());
}

void CustomizePlayerCat::showRow(CustomizePart kind) {
	const PlayerCatPart& part = m_draft->worn(kind);
	CustomizeKindButton& row = rowOf(kind);
	// A row darkens for a locked part and for one that waits to be claimed. Only the locked one
	// gets a level as its reason, and a locked part that no level brings stays without text.
	row.setLocked(blocksConfirm(kind), m_draft->isLocked(kind) ? levelNeededFor(part) : "");
	row.setOrigin(originOf(part));
	// The selected row needs no prompt: its new parts are pointed out by the colour marks and the
	// arrows instead.
	row.m_prompt->setActive(kind != m_currentPart && !newParts(kind).empty());
}

void CustomizePlayerCat::showColorMarks() {
	const AvatarDraft::Parts variants = m_draft->variants(m_currentPart);
	const std::set<std::string> fresh = newParts(m_currentPart);
	// Buttons and variants are paired by index, so the rows must stand in the order of the
	// variants and must not outnumber them.
	const auto buttons = m_colorButtons->rows<CustomizeColorButton>();
	for (std::size_t i = 0; i < buttons.size(); ++i)
		buttons[i]->showMarks(variants[i], fresh.contains(variants[i].stringID));
}

void CustomizePlayerCat::showArrowPrompts() {
	const int count = static_cast<int>(m_draft->designs(m_currentPart).size());
	const int here = m_draft->findPartIndex(m_currentPart, currentPart().stringID);
	bool isLeft = false, isRight = false;
	for (const std::string& id : newParts(m_currentPart)) {
		// Counts the steps to the right, going round the end of the list; adding count keeps the
		// sum from being negative. With 10 designs, standing at 8 and a new part at 1, this is (1
		// - 8 + 10) % 10 = 3, and 4 < 7 lights the right arrow. From 1 to 8 it is 7, and 8 < 3
		// fails, so the left one lights. A distance of 0 lights neither, and several new parts can
		// light both.
		const int forward = (m_draft->findPartIndex(m_currentPart, id) - here + count) % count;
		if (forward != 0) (forward + 1 < count - forward ? isRight : isLeft) = true;
	}
	m_arrows->leftPrompt(isLeft);
	m_arrows->rightPrompt(isRight);
}

void CustomizePlayerCat::showOffer() {
	const PlayerCatPart& part = currentPart();
	m_claimButton->object()->setActive(isUnclaimed(part) && part.isOwned());

	// Only a locked part can be on offer, and only if it comes with a hero or from the shop. Parts
	// that are locked for a level, a guild or a box show no buy button.
	bool isOffered =
	    m_draft->isLocked(m_currentPart) && (part.unlockType == Unlock::Cat || part.unlockType == Unlock::ShopItem);
	if (isOffered && part.unlockType == Unlock::Cat) m_partBuyButton->setCatPrice();
	// The offer is withdrawn when the shop has no such item or setPriceOf can't show its kind of
	// price.
	if (isOffered && part.unlockType == Unlock::ShopItem)
		isOffered = m_partBuyButton->setPriceOf(ShopDatabase::GetItemByID(part.unlockableID));
	m_partBuyButton->object()->setActive(isOffered);
}

void CustomizePlayerCat::UpdateEarToggle() {
	// Some looks force the ears, and then the button is dead while the icon still shows how they
	// stand. This also runs when the avatar reports such a change by itself.
	m_earToggleButton->setInteractable(!m_playerCat->EarsForced());
	m_earIcon->setSprite(m_playerCat->IsEarUpwards() ? m_earIconUp : m_earIconDown);
}

// Coming by a part.

void CustomizePlayerCat::claimButton() {
	// The purchase window calls this too once a part is bought, so it can't count on the claim
	// button having been visible. Without a notice there is nothing to claim, and neither sound
	// nor effect is played.
	if (!isUnclaimed(currentPart())) return;
	Log::debug("CustomizePlayerCat ITEM UNLOCKED");
	news().removeUnlockedPart(currentPart().stringID, true);
	m_brokenLock->object()->setPosition(rowOf(m_currentPart).object()->position());
	m_brokenLock->restart();
	SoundManager::instance().Play(m_claimSound);
	refresh();
}

void CustomizePlayerCat::buyPart() {
	const PlayerCatPart& part = currentPart();
	if (part.unlockType == Unlock::ShopItem) {
		lazy<PopupDisplayCase>()->Show(ShopDatabase::GetItemByID(part.unlockableID),
		                               {this, &CustomizePlayerCat::claimButton});
		// The condition is kept and asked after this method has returned, so it captures its own
		// copy of the part and doesn't follow the selection.
		lazy<PopupDisplayCase>()->sellWhile([part] { return part.isAvailable(); });
	}
	if (part.unlockType == Unlock::Cat)
		lazy<UnlockCatDisplayCase>()->Show(m_currentPart, part.stringID, part.unlockableID);
}

// Keeping the look.

void CustomizePlayerCat::confirmCat() {
	if (hasErrors()) return tell("tooltip_error_lockedParts", "col_black");
	// A look that passes may still hold notices: those of hero parts and of tails that come with
	// their base. Wearing them counts as the claim, and the notices go before the save below.
	for (const CustomizePart kind : AvatarDraft::kinds) news().removeUnlockedPart(m_draft->worn(kind).stringID, false);
	PlayerCatManager& record = Player::instance().m_playerCatManager;
	m_draft->writeTo(record);
	record.m_upwardsEars = m_playerCat->IsEarUpwards();
	OnCustomizeCat(MissionBase::ActionStrings::CustomizeCat);
	Player::Save(false);

	refresh();
	click();
	tell("menu_customize_catSaved", "text_done");
	// Started only after writeTo, because sitFor compares the draft with the saved look before it
	// takes a portrait.
	start(sitFor(m_profileCapture, ScreenShotType::PlayerProfile));
	Log::debug("CustomizePlayerCat PlayerCat Saved!");
}

void CustomizePlayerCat::tell(const std::string& textId, const char* colorName) {
	m_errorTooltip->hideError();
	m_errorTooltip->showError(ReadXML::getString(ReadXML::Game, textId), ColorManager::instance().GetColor(colorName));
}

// The picture waits for a blink to pass. A portrait is only ever of the saved look.
Task CustomizePlayerCat::sitFor(Ref<CaptureScreenshot> capture, ScreenShotType kind) {
	constexpr double longestBlink = 0.3;
	// The eyes limb holds a sprite while the cat blinks and none otherwise.
	co_await until([this] { return !m_playerCat->m_limbs.eyes->sprite(); }, longestBlink);
	const auto isSaved = [this](CustomizePart each) { return m_draft->isSaved(each); };
	// Asked after the wait, not before it, as the player may have put on something else meanwhile.
	// The portrait is then skipped without a message, while the picture for sharing is taken of
	// any look.
	if (capture != m_profileCapture || std::ranges::all_of(AvatarDraft::kinds, isSaved)) capture->takescreenshot(kind);
}

void CustomizePlayerCat::ProfilePicSavedCallback(bool saved) {
	if (!saved) return;
	// A failed save returns above, so the look isn't noted as pictured and the old picture stays
	// on screen.
	Portrait::noteSavedLook();
	m_profilePicture->load();
}

void CustomizePlayerCat::screenShotGuildLeader() { start(sitFor(m_shareCapture, ScreenShotType::CatScreenShot)); }

void CustomizePlayerCat::showScreenshotCallback(bool saved) {
	if (!saved) return;
	const std::string name = Player::instance().m_playerCatManager.getCatName();
	// The file is found again by its kind, so this has to be the same ScreenShotType that
	// screenShotGuildLeader captures with.
	lazy<ShareScreenshot>()->showScreenshot(ZevUtil::getScreenshotName(ScreenShotType::CatScreenShot),
	                                        filled(ReadXML::getString(ReadXML::Game, "share_avatar"), name),
	                                        ZevrinNativeShare::storeLink());
}

// The name needs no confirming.
void CustomizePlayerCat::exitScene() {
	Player::Save(false);
	ZevUtil::LoadScene("Game");
}
