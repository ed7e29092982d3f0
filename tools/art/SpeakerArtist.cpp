/*
 * Builds a character's sprites out of costume pieces. The costume is dressed first; then limbs and
 * what hangs on them are sorted into layers by order number, flattened into one list of shapes and
 * made into a sprite. Heads take two passes, since the frame they share is known only when the
 * shapes of every expression are gathered.
 */
#include "art/SpeakerArtist.h"

#include "engine/base/Text.h"

#include <cmath>
#include <map>
#include <stdexcept>

namespace {
using LimbOrders = std::vector<std::pair<std::string, int>>;
using Layers = std::multimap<int, Costume::Shapes>;

// As in heroes/rig.yaml.
const LimbOrders trunkLimbs{{"tail", 1}, {"Backleg_Back", 2}, {"BackLeg_Front", 3}, {"body", 4}, {"FrontLeg_Back", 6}};
const LimbOrders pawLimbs{{"FrontLeg_Front", 8}};
const LimbOrders headLimbs{{"earBack", 15}, {"earFront", 15}, {"head", 17}, {"whiskers", 19}};
// Above the whiskers' 19, so the face comes after all head limbs.
constexpr int faceOrder = 20;

// Limbs with all that hangs on them.
Layers layersOf(const Costume& costume, const LimbOrders& limbs) {
	Layers layers;
	for (const auto& [limb, order] : limbs) {
		// Pieces go in before their limb, and a multimap keeps equal orders as they were added, so
		// a piece with its limb's own order comes before the limb. Pieces without an order are
		// passed over here.
		for (const Piece* piece : costume.pieces())
			if (piece->names("on", limb) && piece->has("order")) layers.emplace(piece->order(), piece->shapes);
		layers.emplace(order, costume.limb(limb));
	}
	return layers;
}

Costume::Shapes flattened(const Layers& layers) {
	Costume::Shapes shapes;
	for (const auto& [order, layer] : layers) append(shapes, layer);
	return shapes;
}

// An unseen rectangle on whole units around all shapes.
PieceShape frameAround(const Costume::Shapes& shapes) {
	Extent extent;
	for (const PieceShape& shape : shapes) extent.include(shape.extent());
	// Rounding outward keeps everything inside: from -3.2 to 10.4 gives x = -4 and a width of 11 +
	// 4 = 15. Without a stroke the frame has no margin, so its own extent is these whole numbers.
	const float left = std::floor(extent.left), top = std::floor(extent.top);
	return {"rect",
	        {{"x", joined(left)},
	         {"y", joined(top)},
	         {"width", joined(std::ceil(extent.right) - left)},
	         {"height", joined(std::ceil(extent.bottom) - top)},
	         {"fill", "none"}}};
}

SpeakerLook::Part partOf(const Costume& costume, const std::string& name, const Costume::Shapes& shapes,
                         const std::string& jointOf = "") {
	return {costume.sprite(name, shapes, jointOf), frameAround(shapes).extent()};
}
} // namespace

SpeakerArtist::SpeakerArtist(const std::filesystem::path& art)
    : m_drawings({art / "heroes", art / "story"}), m_heroes(YAML::LoadFile(art / "heroes/heroes.yaml")) {}

Costume SpeakerArtist::dress(const YAML::Node& lines) const {
	Costume costume(m_drawings);
	costume.dye(m_heroes["colours"]);
	if (lines["hero"]) {
		const YAML::Node hero = m_heroes["heroes"][lines["hero"].Scalar()];
		if (!hero) throw std::runtime_error(joined("there is no hero \"", lines["hero"].Scalar(), "\""));
		costume.dye(hero["colours"]);
		costume.wear(hero["marks"]);
	}
	// From the general to the particular: the colours of all heroes, those of the hero, then the
	// character's own. Missing entries are passed on as undefined nodes, so dye and wear have to
	// accept them.
	costume.dye(lines["colours"]);
	costume.wear(lines["wear"]);
	return costume;
}

SpeakerLook SpeakerArtist::draw(const YAML::Node& lines, const YAML::Node& faces) const {
	const Costume costume = dress(lines);
	// The key's presence decides, not its value.
	const bool isCat = !lines["limbless"];
	SpeakerLook look;

	Layers trunk = layersOf(costume, isCat ? trunkLimbs : LimbOrders{{"body", 0}});
	if (lines["equipment"]) {
		look.equipment = partOf(costume, "paw", flattened(layersOf(costume, pawLimbs)), "FrontLeg_Front");
	} else if (isCat) {
		// Without equipment the front paw belongs to the body, and its order of 8 puts it after
		// the trunk's limbs. With equipment it is a part of its own and must stay out of the
		// trunk.
		trunk.merge(layersOf(costume, pawLimbs));
	}
	look.body = partOf(costume, "body", flattened(trunk));

	std::vector<std::pair<std::string, Costume::Shapes>> heads;
	Costume::Shapes allHeads;
	for (const auto& face : faces) {
		const std::string expression = face.first.Scalar();
		// A character's own pieces for an expression replace those of the cast, but only for that
		// expression.
		const bool hasOwn = lines["faces"] && lines["faces"][expression];
		Layers head = layersOf(costume, isCat ? headLimbs : LimbOrders{{"head", 0}});
		for (const auto& piece : hasOwn ? lines["faces"][expression] : YAML::Node(face.second))
			head.emplace(faceOrder, m_drawings.named(piece.Scalar()).shapes);
		append(allHeads, heads.emplace_back(expression, flattened(head)).second);
	}
	for (auto& [expression, shapes] : heads) {
		// The frame around all heads joins each one. It doesn't show, yet it counts for the
		// extent, so all heads get the same one.
		shapes.push_back(frameAround(allHeads));
		look.heads.push_back(partOf(costume, expression, shapes));
	}
	return look;
}
