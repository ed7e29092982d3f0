/*
 * Dresses the avatar by loading its parts from a bundle. A setter takes off old gear where there
 * is any and starts a load; the matching wear method puts the part on once it arrives, so parts
 * may come in any order. Each kind has one place in m_loading, and a newer request stops the
 * older. Coat, outfit and toggle each record something about the ears and then call SetEar. An
 * item of the colour Cat isn't loaded this way: it becomes a kitten that follows the avatar's
 * poses.
 */
#include "avatar/PlayerCat.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "avatar/showroom/ShowroomCatController.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/scenes/CoroutineManager.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/view/Cat.h"

LISTED(PlayerCat)
LISTED(PlayerCat::PlayerCatLimbs)

namespace {
// A kitten trots behind the avatar, a little nearer to the eye and so in front of all that the avatar wears.
const Vec3 kittenPlace{1.55f, -0.15f, 0};
const Vec3 kittenScale{0.5f, 0.5f, 1};
constexpr int kittenOrder = 100;

const PlayerCatManager& savedLook() { return Player::instance().m_playerCatManager; }

Ref<Bundle> sprites() { return CatTypeDatabase::instance().PlayerCatSpriteBundle.bundle; }

// Tells of a look that the bundle lacks as well, with an empty one.
template<class Look> Task fetchLook(std::string id, Action<Ref<Look>> wear) {
	// The id is a parameter by value, because the task may run on after the caller's string is
	// gone. The look lives in the task's frame, so keep can still write to it across the wait.
	Ref<Look> look;
	const Action<Ref<Look>> keep = [&look](Ref<Look> found) { look = found; };
	co_await ZevUtil::LoadAssetFromBundle<Look>(sprites(), keep, id);
	wear(look);
}
} // namespace

// Sets only the ears; the parts have to be asked for through the setters.
void PlayerCat::created() { EarToggle(savedLook().m_upwardsEars); }

void PlayerCat::started() {
	m_sortingGroup->setSortingLayer(m_sortingLayer);
	takeOnLayers(*object());
}

// The heroes' animations close the eyes by putting lids on the limb, which otherwise has no sprite.
void PlayerCat::lateUpdate() {
	// The worn eyes are an object of their own on that limb, so they are hidden while it has a lid
	// and come back when it is bare.
	if (m_eyesGear) m_eyesGear->find<SpriteRenderer>()->setEnabled(!m_limbs.eyes->sprite());
}

// Asking for parts.

void PlayerCat::setSavedCat() {
	const PlayerCatSpriteDatabase& parts = PlayerCatSpriteDatabase::instance();
	const PlayerCatManager& saved = savedLook();
	setSavedBody();
	setItemGear(parts.getCatItemGear(saved.m_playerCatItemGear).stringID);
	setOutfitGear(parts.getCatOutfitGear(saved.m_playerCatOutfitGear).stringID);
	setWeapon(parts.getCatWeapon(saved.m_playerCatWeapon).stringID);
	EarToggle(saved.m_upwardsEars);
}

void PlayerCat::setSavedBody() {
	const PlayerCatSpriteDatabase& parts = PlayerCatSpriteDatabase::instance();
	const std::string& base = parts.getCatBase(savedLook().m_playerCatBase).stringID;
	const std::string& tail = parts.getCatTail(savedLook().m_playerCatTail).stringID;
	setFace(parts.getCatFace(savedLook().m_playerCatFace).stringID);
	setBase(base);
	// With the base "gray", a saved tail "gray_long" stays, while "brown_long" gives way to the
	// tail that belongs to "gray".
	setTail(tail.starts_with(base) ? tail : ZevUtil::getTailFromBaseId(base)); // never another coat's tail
}

void PlayerCat::SetCatFromIds(const std::string& faceId, const std::string& baseId, const std::string& itemId,
                              const std::string& outfitId, const std::string& tailId, const std::string& weaponId) {
	// The tail is taken as given, without the check against the coat that setSavedBody makes.
	setFace(faceId);
	setBase(baseId);
	setTail(tailId);
	setItemGear(itemId);
	setOutfitGear(outfitId);
	setWeapon(weaponId);
}

void PlayerCat::setPart(const std::string& id, CustomizePart kind) {
	// Indexed by the value of the kind, so the order must be that of CustomizePart: Face is 0,
	// Base 1, Hair 2, up to Weapon at 5. A new kind needs its setter at the same place.
	static constexpr std::array setters{&PlayerCat::setFace,     &PlayerCat::setBase,       &PlayerCat::setTail,
	                                    &PlayerCat::setItemGear, &PlayerCat::setOutfitGear, &PlayerCat::setWeapon};
	if (kind != CustomizePart::SIZE) (this->*setters.at(static_cast<std::size_t>(kind)))(id);
	// A new coat brings its own tail, or the one of the former coat would stay on.
	if (kind == CustomizePart::Base) setTail(ZevUtil::getTailFromBaseId(id));
}

void PlayerCat::setFace(const std::string& faceID) { load(CustomizePart::Face, faceID, &PlayerCat::wearFace); }

void PlayerCat::setBase(const std::string& baseID) { load(CustomizePart::Base, baseID, &PlayerCat::wearBase); }

void PlayerCat::setTail(const std::string& tailID) { load(CustomizePart::Hair, tailID, &PlayerCat::wearTail); }

void PlayerCat::setItemGear(const std::string& itemID) {
	::destroyNow(m_itemGear);
	const PlayerCatPart& item = PlayerCatSpriteDatabase::instance().getCatItemGear(itemID);
	// For a kitten the stringID names a type of cat, not an asset of the avatar's bundle.
	if (item.color != OutfitColor::Cat) return load(CustomizePart::Item, itemID, &PlayerCat::wearItem);
	// A kitten doesn't go through load, which would stop the former request. Without this, an item
	// still under way could arrive later and take the kitten's place in m_itemGear.
	cancelLoad(CustomizePart::Item);
	createKitten(item.stringID);
}

void PlayerCat::setOutfitGear(const std::string& outfitID) {
	// The list is emptied before its pieces are destroyed, so none of them is left in it for the
	// next outfit.
	for (const Ref<Object>& gear : std::exchange(m_outfitGear, {})) ::destroyNow(gear);
	load(CustomizePart::Outfit, outfitID, &PlayerCat::wearOutfit);
}

void PlayerCat::setWeapon(const std::string& weaponID) {
	::destroyNow(m_weapon);
	// Hidden until wearWeapon knows whether the new weapon needs it.
	m_limbs.grip->setEnabled(false);
	load(CustomizePart::Weapon, weaponID, &PlayerCat::wearWeapon);
	// Comes from the database, so it holds at once, before the weapon itself has arrived.
	m_ultimate = PlayerCatSpriteDatabase::instance().getCatWeapon(weaponID).specialUltimate;
}

void PlayerCat::removeGear() {
	// The empty ids go through the usual setters, so gear that is still loading is stopped as
	// well.
	setOutfitGear("outfit_empty");
	setItemGear("item_empty");
	setWeapon("weapon_empty");
}

void PlayerCat::tryoutPart(CustomizePart kind, const std::string& partID) {
	// Undoes an earlier tryout of face, coat or tail. Gear isn't reset: a tried outfit stays on
	// until another is asked for. Where setPart asks for the same kind again, its load replaces
	// the one begun here.
	setSavedBody();
	setPart(partID, kind);
}

void PlayerCat::tryoutFadedPart(CustomizePart kind, const std::string& partID, bool fade, bool fadeOther) {
	const bool isCoat = kind == CustomizePart::Base || kind == CustomizePart::Hair;
	const bool isFace = kind == CustomizePart::Face;
	// An outfit with fade on and fadeOther off leaves coat and face in colour and grays the
	// equipment. A coat with fade on grays coat and face alike, and the setting for equipment
	// stays as it was.
	useGrayBaseMaterial = isCoat ? fade : fadeOther;
	useGrayFaceMaterial = isCoat || isFace ? fade : fadeOther;
	if (!isCoat && !isFace) useGrayEquipmentMaterial = fade;
	// The flags are read when a part is put on, so they have to be set before its load begins.
	// They also hold for parts that are asked for later.
	tryoutPart(kind, partID);
}

template<class Look>
void PlayerCat::load(CustomizePart kind, const std::string& id, void (PlayerCat::*wear)(Ref<Look>)) {
	// Otherwise a slow earlier part could arrive after the newer one and replace it.
	cancelLoad(kind);
	// Without the bundle the request is dropped, not kept for later; whoever wants the part must
	// ask again.
	if (!sprites()) return;
	m_loading.at(static_cast<std::size_t>(kind)) =
	    CoroutineManager::instance().start(fetchLook<Look>(id, {this, wear}));
}

void PlayerCat::cancelLoad(CustomizePart kind) {
	if (const Ref<RunningTask> loading = m_loading.at(static_cast<std::size_t>(kind))) loading->stop();
}

// Putting on what has arrived.

void PlayerCat::wearFace(Ref<PlayerCatFace> face) {
	::destroyNow(m_eyesGear);
	if (!face) return;
	m_eyesGear = createEquipment(face->eyes, m_limbs.eyes->object(), useGrayFaceMaterial);
	put(face->mouth, m_limbs.mouth, useGrayFaceMaterial);
}

void PlayerCat::wearBase(Ref<PlayerCatBase> base) {
	// A coat that wasn't found leaves the former one on.
	if (!base) return;
	for (const auto& [sprite, limb] : {std::pair(base->head, m_limbs.head),
	                                   {base->earFront, m_limbs.earFront},
	                                   {base->earBack, m_limbs.earBack},
	                                   {base->earFrontExtra, m_limbs.earFrontExtra},
	                                   {base->upwardsEarFront, m_limbs.upwardsEarFront},
	                                   {base->upwardsEarBack, m_limbs.upwardsEarBack},
	                                   {base->body, m_limbs.body},
	                                   {base->frontLeg_Front, m_limbs.FrontLeg_Front},
	                                   {base->frontLeg_Back, m_limbs.FrontLeg_Back},
	                                   {base->backLeg_Front, m_limbs.BackLeg_Front},
	                                   {base->backleg_Back, m_limbs.Backleg_Back},
	                                   {base->tail, m_limbs.tail},
	                                   {base->grip, m_limbs.grip}}) {
		put(sprite, limb, useGrayBaseMaterial);
	}
	// True for a coat that has no sprite for the back ear. Set before SetEar, so that the ears are
	// chosen with the new coat in mind.
	m_skinEarForce = !base->earBack;
	SetEar();
	OnEarsForcedChanged();
}

void PlayerCat::wearTail(Ref<PlayerCatHair> tail) {
	// A tail that wasn't found clears the limb, and then the coat's own tail shows in its place.
	// Only one of the two is enabled by this, never both.
	put(tail ? tail->hair : Ref<Sprite>(), m_limbs.hair, useGrayBaseMaterial);
	m_limbs.tail->setEnabled(!m_limbs.hair->sprite());
}

void PlayerCat::wearItem(Ref<PlayerCatSpecialItem> item) {
	// An item hangs on the avatar itself, not on one of its limbs.
	if (item) m_itemGear = createEquipment(item->itemPrefab, object(), useGrayEquipmentMaterial);
}

void PlayerCat::wearOutfit(Ref<PlayerCatOutfit> outfit) {
	if (!outfit) return;
	for (const auto& [gear, limb] : {std::pair(outfit->headGearPrefab, m_limbs.head),
	                                 {outfit->bodyGearPrefab, m_limbs.body},
	                                 {outfit->frontLegFrontPrefab, m_limbs.FrontLeg_Front},
	                                 {outfit->frontLegBackPrefab, m_limbs.FrontLeg_Back},
	                                 {outfit->backLegFrontPrefab, m_limbs.BackLeg_Front},
	                                 {outfit->backLegBackPrefab, m_limbs.Backleg_Back}}) {
		// Null for a limb that the outfit leaves bare, so the list gets six entries whatever the
		// outfit covers.
		m_outfitGear.push_back(createEquipment(gear, limb->object(), useGrayEquipmentMaterial));
	}
	m_outfitEarForce = outfit->forceUpwardsEars;
	SetEar();
	OnEarsForcedChanged();
}

void PlayerCat::wearWeapon(Ref<PlayerCatWeapon> weapon) {
	if (!weapon) return;
	m_weapon = createEquipment(weapon->weaponPrefab, m_limbs.FrontLeg_Front->object(), useGrayEquipmentMaterial);
	// The grip shows only over a weapon drawn in front of the leg. With the leg at order 5, a
	// weapon at 6 turns it on, and one at 4 leaves it hidden, as does a weapon without a prefab.
	m_limbs.grip->setEnabled(m_weapon && m_weapon->find<SpriteRenderer>()->order() > m_limbs.FrontLeg_Front->order());
}

void PlayerCat::put(Ref<Sprite> sprite, Ref<SpriteRenderer> limb, bool gray) const {
	limb->setSprite(sprite);
	// Set in either case, so that a limb grayed by an earlier tryout gets its colours back.
	limb->setMaterial(gray ? grayMaterial : orgMaterial);
	takeOnLayers(*limb->object());
}

Ref<Object> PlayerCat::createEquipment(Ref<Template> gear, Ref<Object> limb, bool gray) {
	if (!gear) return {};
	const Ref<Object> made = copy(gear->object(), limb);
	for (const auto& sprite : made->findAllBelow<SpriteRenderer>())
		sprite->setMaterial(gray ? grayMaterial : orgMaterial);
	// The copy brings the settings of its template, so it is given the avatar's layer and mask
	// here.
	takeOnLayers(*made);
	return made;
}

void PlayerCat::createKitten(const std::string& typeId) {
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(typeId);
	if (!type) return;
	const Ref<Cat> kitten = Cat::InstantiateCatPrefab(type);
	m_itemGear = kitten->object();
	m_itemGear->setName("Kitten " + m_itemGear->name());
	// A kitten gets its material, layers and mask through fields of Cat, all of them filled before
	// setCat is called.
	if (useGrayEquipmentMaterial) kitten->m_catMaterial = grayMaterial;
	kitten->m_overrideLayer = SortingLayer::Inherited;
	kitten->m_overrideNormalLayer = m_overrideNormalLayer;
	kitten->m_shopCat = m_shopMask;
	kitten->catName->setEnabled(false);
	kitten->setCatParent(object());
	// Scale and place are relative to the avatar, so they follow setCatParent. The kitten has half
	// the avatar's width and height.
	m_itemGear->setLocalScale(kittenScale);
	m_itemGear->setLocalPosition(kittenPlace);
	kitten->setCat(type);
	kitten->setDepth(kittenOrder);
	kitten->setState(CatState::Standing);

	m_kittenController = m_itemGear->add<ShowroomCatController>();
	// The animator belongs to the current state, so setState has to come first.
	m_kittenController->drive(kitten->currentState->animator);
	// A kitten made while the avatar walks starts out walking, not idle.
	m_kittenController->ChangePose(m_kittenPose);
}

// Goes down through all children, so nested pieces of gear get the same layer and mask. What is
// added later has to be passed through here itself, as put and createEquipment do.
void PlayerCat::takeOnLayers(Object& part) const {
	part.setLayer(static_cast<int>(m_overrideNormalLayer));
	for (const Ref<Graphic>& graphic : part.findAll<Graphic>()) graphic->setMasked(m_shopMask);
	for (const Ref<Object>& child : part.children()) takeOnLayers(*child);
}

void PlayerCat::setCatLayer() {
	// Kept in the field as well, since started sets the group from it and would otherwise undo an
	// earlier call.
	m_sortingLayer = SortingLayer::CatLayer1;
	m_sortingGroup->setSortingLayer(m_sortingLayer);
}

// Moving.

void PlayerCat::setStanding() {
	// This method, setWalking and setRunning each set both flags, so that Walking and Run are
	// never left on together.
	m_animator->setTrigger("Idle");
	m_animator->setBool("Walking", false);
	m_animator->setBool("Run", false);
	setKittenState("Idle");
}

void PlayerCat::setWalking() {
	m_animator->setBool("Walking", true);
	m_animator->setBool("Run", false);
	setKittenState("Walk");
}

void PlayerCat::setRunning() {
	m_animator->setBool("Walking", false);
	m_animator->setTrigger("Idle");
	m_animator->setBool("Run", true);
	setKittenState("CrazyRun");
}

void PlayerCat::setKittenState(const std::string& state) {
	// Remembered even when there is no kitten, for createKitten to pass on to the next one.
	m_kittenPose = state;
	if (m_kittenController) m_kittenController->ChangePose(state);
}

// Ears.

void PlayerCat::EarToggle(bool earSet) {
	// Stores only the wish; IsEarUpwards has the last word on which ears show.
	m_earToggle = earSet;
	SetEar();
}

void PlayerCat::SetEar() {
	const bool areUp = IsEarUpwards();
	// Either the upward pair or the three sprites of the lowered ears are enabled. Only renderers
	// are switched and the sprites stay in place, so a toggle needs no new load.
	for (const auto& ear : {m_limbs.upwardsEarFront, m_limbs.upwardsEarBack}) ear->setEnabled(areUp);
	for (const auto& ear : {m_limbs.earFront, m_limbs.earFrontExtra, m_limbs.earBack}) ear->setEnabled(!areUp);
}
