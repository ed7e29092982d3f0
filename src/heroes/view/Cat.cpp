/*
 * Builds the figures of heroes from the prefab of a look and dresses them. A figure for a hall
 * also gets a running state machine. Most ways of dressing ask the database for a sprite pack, and
 * when it arrives, setCatSprites puts on sprites, gear, material and layers in one go. m_loading
 * holds the request under way, and a new one stops the one before it. A figure that comes straight
 * from InstantiateCatPrefab has no sprites until a setCat follows.
 */
#include "heroes/view/Cat.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Random.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Label.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/life/StateMachine.h"
#include "heroes/view/CatDialogNotif.h"

LISTED(Cat)

Ref<Cat> Cat::Instantiate(Ref<CatData> data) {
	const Ref<Cat> cat = InstantiateNoBehaviour(data);
	cat->bringToLife();
	return cat;
}

// A visitor has no CatData to read a name from, so it bears a general one, which shows whatever
// m_showCatNameplates says.
Ref<Cat> Cat::InstantiateFakeCat(Ref<CatType> type) {
	const Ref<Cat> cat = InstantiateCatPrefab(type);
	cat->bringToLife();
	// The setCat for a type only asks for sprites, so the type and the look are noted here;
	// sayAnything needs the look for its lines.
	cat->catType = type;
	cat->catOutfit = type->GetCurrentEvolutionOutfit();
	cat->catName->setText(ReadXML::getString(ReadXML::Game, "menu_purchase_new"));
	cat->catName->setEnabled(true);
	cat->setCat(type);
	return cat;
}

Ref<Cat> Cat::InstantiateNoBehaviour(Ref<CatData> data) {
	const Ref<Cat> cat = InstantiateCatPrefab(data);
	cat->setCat(data);
	return cat;
}

Ref<Cat> Cat::InstantiateCatPrefab(Ref<CatData> data) {
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(data->catTypeID);
	return InstantiateCatPrefab(type->GetOutfitFromName(data->getOutfit()));
}

Ref<Cat> Cat::InstantiateCatPrefab(Ref<CatType> type) {
	return InstantiateCatPrefab(type->GetCurrentEvolutionOutfit());
}

Ref<Cat> Cat::InstantiateCatPrefab(Ref<CatOutfit> outfit) { return copy(outfit->prefab->object())->find<Cat>(); }

// A build with habits of its own brings its machine along, switched off.
void Cat::bringToLife() {
	stateMachine = find<FSM::StateMachine>();
	if (!stateMachine) stateMachine = object()->add<FSM::StateMachine>();
	stateMachine->setEnabled(true);
	m_touchBox->setActive(true);
}

void Cat::setCat(Ref<CatData> data) {
	catDataID = data->id;
	catType = CatTypeDatabase::instance().getCatType(data->catTypeID);
	catOutfit = catType->GetOutfitFromName(data->getOutfit());
	catName->setText(data->Name());
	catName->setEnabled(Player::instance().m_showCatNameplates);
	setCatWithPack(catOutfit->spritePackID);
}

void Cat::setCat(Ref<CatType> type) { setCatWithPack(type->GetCurrentEvolutionOutfit()->spritePackID); }

void Cat::stopLoading() {
	if (m_loading) m_loading->stop();
}

void Cat::setCatWithPack(const std::string& spritePackId) {
	// Otherwise the sprites of an earlier look could arrive after those of the newer one and
	// replace them.
	stopLoading();
	m_loading = CatTypeDatabase::instance().getSpritePack({this, &Cat::setCatSprites}, spritePackId);
}

// For sprites that are already at hand: they go on at once, and a request still under way is
// dropped so that it can't replace them.
void Cat::setCat(Ref<CatSpritePack> pack) {
	stopLoading();
	setCatSprites(pack);
}

void Cat::setCatSprites(Ref<CatSpritePack> pack) {
	for (const auto& figure : catStates) figure->AssignSpritepack(pack);
	// The list is emptied as the old pieces go, so it then holds just what the new pack brings.
	// Without this a hero would wear the hats of two looks at once.
	for (const auto& gear : std::exchange(gears, {})) ::destroyNow(gear);
	for (const CatGear& gear : pack->catGear) hang(gear);

	setLayer(m_overrideLayer);
	// Comes after the limbs are dressed and the gear hangs, so that it reaches the new pieces too
	// and wins over a material that the pack itself put on the limbs.
	if (m_catMaterial) setMaterial(m_catMaterial);
	for (const auto& graphic : m_sortingGroup->object()->findAllBelow<Graphic>()) graphic->setMasked(m_shopCat);
	// WorldCat stands for no override: the layers then stay as they are.
	if (m_overrideNormalLayer != RenderLayer::WorldCat) recursiveSetLayer(*object(), m_overrideNormalLayer);
}

// What hangs on no limb shows in either stance.
void Cat::hang(const CatGear& gear) {
	const auto& figure = catStates.at(static_cast<std::size_t>(gear.m_catStance));
	const Ref<SpriteRenderer> limb = figure->limbs.limb(gear.m_catLimb);
	// Gear for a limb that the figure lacks is left out with a warning. Only gear marked NONE may
	// go without a limb, and it hangs on the sorting group instead.
	if (!limb && gear.m_catLimb != CatLimb::NONE) return Log::warning("Couldn't find CatLimb on CatGear");
	gears.push_back(copy(gear.prefab->object(), limb ? limb->object() : m_sortingGroup->object()));
}

void Cat::setState(CatState state) {
	// The number of the state is the place in catStates, so that list has to follow the order of
	// CatState. A state without a figure throws.
	currentState = catStates.at(static_cast<std::size_t>(state));
	for (const auto& figure : catStates) figure->object()->setActive(figure == currentState);
}

void Cat::setMaterial(Ref<Material> material) {
	for (const auto& sprite : m_sortingGroup->object()->findAllBelow<SpriteRenderer>())
		if (sprite != m_catShadow) sprite->setMaterial(material);
}

// Starts with the children; the object that is passed in keeps its own layer.
void Cat::recursiveSetLayer(const Object& above, RenderLayer layer) {
	for (const Ref<Object>& child : above.children()) {
		child->setLayer(static_cast<int>(layer));
		recursiveSetLayer(*child, layer);
	}
}

void Cat::setCatParent(Ref<Object> parent) {
	object()->setParent(parent);
	// Place and scale are relative to the parent, so they are reset after the change: the figure
	// then stands at the parent's origin in its plain size.
	object()->setLocalPosition({});
	object()->setLocalScale({1, 1, 1});
}

void Cat::sayAnything() {
	if (catOutfit->dialogs.empty()) return;
	m_catDialogNotif->showDialog(ReadXML::getString(ReadXML::Cats, Random::shared().pick(catOutfit->dialogs)));
}

// This and the next two need the state machine that bringToLife provides, so they are for figures
// made for a hall.
void Cat::CatClicked() { stateMachine->setState(stateMachine->m_jumpState); }

void Cat::CatClickedWhenCantCollect() { stateMachine->setState(stateMachine->m_scratchState); }

void Cat::LeaveHall() { stateMachine->setState(stateMachine->m_leaveState); }

void Cat::OversizeCat() {
	m_oversized = true;
	// Scaling the group rather than the whole object leaves the name and the speech bubble at
	// their size, and setCatParent, which resets the object's scale, doesn't undo it.
	m_sortingGroup->object()->setLocalScale({1.5f, 1.5f, 1});
}

void Cat::ResetSize() {
	m_oversized = false;
	m_sortingGroup->object()->setLocalScale({1, 1, 1});
}

void Cat::StopParticles() {
	for (const auto& particles : object()->findAllBelow<ParticleSystem>()) particles->setEnabled(false);
}
