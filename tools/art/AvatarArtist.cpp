/*
 * Draws the parts of the avatar as sprites, sorted by the fields of the asset that show them. A
 * caller takes a costume() in the common colours, dresses it, and hands it to the method for its
 * kind of part; the costume refers to this artist's drawings and must not outlive it. A base gets
 * whole limbs, while outfits and weapons go through layersOn(), which draws just what lies over a
 * limb.
 */
#include "art/AvatarArtist.h"

#include <stdexcept>

namespace {

// The limbs that can be dressed: their fields in a base and in an outfit, and their order in the rig.
struct DressedLimb {
	const char *name, *baseField, *outfitField;
	int order;
};
constexpr DressedLimb dressedLimbs[] = {{"head", "head", "headGearPrefab", 17},
                                        {"body", "body", "bodyGearPrefab", 4},
                                        {"FrontLeg_Front", "frontLeg_Front", "frontLegFrontPrefab", 8},
                                        {"FrontLeg_Back", "frontLeg_Back", "frontLegBackPrefab", 6},
                                        {"BackLeg_Front", "backLeg_Front", "backLegFrontPrefab", 3},
                                        {"Backleg_Back", "backleg_Back", "backLegBackPrefab", 2}};
// One above the head, so that the eyes lie over whatever covers it.
constexpr int eyesOrder = 18;

} // namespace

// Both folders share one set of names. Their files are read in order of path, so where both draw a
// piece of the same name, the one in avatar/ is found first.
AvatarArtist::AvatarArtist(const std::filesystem::path& art)
    : m_drawings({art / "heroes", art / "avatar"}), m_colours(YAML::LoadFile(art / "heroes/heroes.yaml")["colours"]) {}

Costume AvatarArtist::costume() const {
	Costume costume(m_drawings);
	costume.dye(m_colours);
	return costume;
}

AvatarDrawing AvatarArtist::face(const Costume& costume) const {
	const auto& pieces = costume.pieces();
	if (pieces.size() < 2) throw std::runtime_error("a face needs eyes and a mouth");
	AvatarDrawing drawing;
	// The order in which pieces are worn gives them their roles: first the eyes, second the mouth,
	// and the rest are things that stay beside the eyes.
	drawing.sprites["mouth"] = costume.sprite("mouth", pieces[1]->shapes, "mouth-smile");
	auto& eyes = drawing.objects["eyes"];
	eyes.push_back({costume.sprite("eyes", pieces[0]->shapes, "eyes-open"), eyesOrder});
	for (std::size_t i = 2; i < pieces.size(); ++i)
		eyes.push_back({costume.sprite(pieces[i]->id(), pieces[i]->shapes, "eyes-open"), pieces[i]->order()});
	return drawing;
}

// A base's ears are of its own kind while they rest, and of the usual, pointed kind while they are pricked up.
AvatarDrawing AvatarArtist::base(const Costume& costume, bool earsAlwaysUp) const {
	AvatarDrawing drawing;
	const auto draw = [&drawing](const Costume& costume, const char* field, const std::string& limb) {
		Costume::Shapes shapes = costume.limb(limb);
		// The base has no sprite for whiskers, so they become part of the head.
		if (limb == "head") append(shapes, costume.limb("whiskers"));
		drawing.sprites[field] = costume.sprite(field, shapes, limb);
	};
	for (const DressedLimb& limb : dressedLimbs) draw(costume, limb.baseField, limb.name);
	draw(costume, "tail", "tail");
	drawing.sprites["grip"] = costume.sprite("grip", m_drawings.named("grip").shapes, "FrontLeg_Front");

	// A copy, because keepFormOf() takes pieces off for good and the resting ears still need them.
	// With earsAlwaysUp nothing is taken off, so the base's own ears are drawn as the pricked ones
	// and there are no resting ones.
	Costume alert = costume;
	if (!earsAlwaysUp) {
		for (const char* ear : {"earFront", "earBack"}) {
			draw(costume, ear, ear);
			alert.keepFormOf(ear);
		}
	}
	draw(alert, "upwardsEarFront", "earFront");
	draw(alert, "upwardsEarBack", "earBack");
	for (const Piece* piece : costume.pieces()) {
		if (piece->names("on", "earFront") && piece->has("order"))
			drawing.sprites["earFrontExtra"] = costume.sprite("earFrontExtra", piece->shapes, "earFront");
	}
	return drawing;
}

AvatarDrawing AvatarArtist::tail(const Costume& costume) const {
	return {{{"hair", costume.sprite("hair", costume.limb("tail"), "tail")}}, {}};
}

AvatarDrawing AvatarArtist::item(const Costume& costume) const {
	Costume::Shapes shapes;
	for (const Piece* piece : costume.pieces()) append(shapes, piece->shapes);
	if (shapes.empty()) return {};
	return {{}, {{"itemPrefab", {{costume.sprite("item", shapes), 0}}}}};
}

AvatarDrawing AvatarArtist::outfit(const Costume& costume) const {
	AvatarDrawing drawing;
	for (const DressedLimb& limb : dressedLimbs) {
		const auto layers = layersOn(limb.name, limb.order, costume);
		if (!layers.empty()) drawing.objects[limb.outfitField] = layers;
	}
	return drawing;
}

AvatarDrawing AvatarArtist::weapon(const Costume& costume) const {
	// The weapon is an object of its own, so what covers the paw lies at 0 instead of the limb's
	// 8.
	const auto layers = layersOn("FrontLeg_Front", 0, costume);
	if (layers.empty()) return {};
	return {{}, {{"weaponPrefab", layers}}};
}

// What covers the limb, at the limb's own order, then the pieces that have an order of their own.
std::vector<AvatarDrawing::Layer> AvatarArtist::layersOn(const std::string& limb, int order,
                                                         const Costume& costume) const {
	std::vector<AvatarDrawing::Layer> layers;
	if (const auto cover = costume.cover(limb); !cover.empty())
		layers.push_back({costume.sprite("on-" + limb, cover, limb), order});
	for (const Piece* piece : costume.pieces()) {
		if (!piece->names("on", limb) || !piece->has("order")) continue;
		// A hero's weapon comes with the paw that grips it, but the avatar's paw is its base's.
		Costume::Shapes shapes = piece->shapes;
		// The pieces belong to the drawings and are shared by all costumes, so shapes are taken
		// out of a copy.
		std::erase_if(shapes, [](const PieceShape& shape) { return shape.attribute("fill") == "coat"; });
		layers.push_back({costume.sprite(piece->id(), shapes, limb), piece->order()});
	}
	return layers;
}
