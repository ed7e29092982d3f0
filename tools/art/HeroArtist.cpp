/*
 * Turns the entries of heroes.yaml into the sprites, faces and gear of each look. looks() goes
 * through a hero's looks; for each, dressed() builds a costume from the common lines, the hero's
 * and the look's own, and draw() makes sprites of its limbs, faces and gear. head() stacks a head
 * with its face, which serves both the portrait and the toys.
 */
#include "art/HeroArtist.h"

#include "engine/base/Text.h"

#include <map>
#include <set>
#include <stdexcept>

namespace {

// The limbs that every look has a sprite for, eyes and mouth being a matter of expressions.
constexpr const char* limbNames[] = {"tail",    "sittingTail", "Backleg_Back",  "BackLeg_Front",
                                     "body",    "sittingBody", "FrontLeg_Back", "FrontLeg_Front",
                                     "earBack", "earFront",    "head",          "whiskers"};

} // namespace

HeroArtist::HeroArtist(const std::filesystem::path& folder)
    : m_drawings({folder}), m_book(YAML::LoadFile(folder / "heroes.yaml")) {}

std::vector<HeroLook> HeroArtist::looks(const std::string& hero) const {
	std::vector<HeroLook> looks;
	const YAML::Node lines = m_book["heroes"][hero];
	for (const auto& entry : lines["looks"]) {
		const std::string id = hero + "_" + entry.first.as<std::string>();
		try {
			looks.push_back(draw(id, lines, entry.second));
		} catch (const std::runtime_error& error) {
			throw std::runtime_error(joined(id, ": ", error.what()));
		}
	}
	return looks;
}

HeroSprite HeroArtist::toy(const std::string& toy, const std::string& hero, const std::string& look) const {
	const YAML::Node lines = m_book["heroes"][hero];
	// The hero is tested first, because yaml-cpp throws an error of its own when a node that is
	// not there is indexed.
	if (!lines || !lines["looks"][look]) throw std::runtime_error(joined(hero, " has no look ", look));
	const Costume costume = dressed(lines, lines["looks"][look]);
	Costume::Shapes shapes = m_drawings.named(toy + "-body").shapes;
	append(shapes, head(costume, {toy, toy + "-eyes", "mouth-smile"}));
	append(shapes, m_drawings.named(toy + "-front").shapes);
	return costume.sprite(toy, shapes);
}

Costume HeroArtist::dressed(const YAML::Node& hero, const YAML::Node& lines) const {
	Costume costume(m_drawings);
	// From the general to the particular, so that a look's own colours are set last.
	for (const auto& colours : {m_book["colours"], hero["colours"], lines["colours"]}) costume.dye(colours);
	for (const auto& pieces : {hero["marks"], lines["wear"]}) costume.wear(pieces);
	return costume;
}

HeroLook HeroArtist::draw(const std::string& id, const YAML::Node& hero, const YAML::Node& lines) const {
	const Costume costume = dressed(hero, lines);
	HeroLook look{id};
	for (const char* name : limbNames) look.sprites.push_back(costume.sprite(name, costume.limb(name), name));

	look.expressions = faces(hero);
	// Faces may share eyes or a mouth; the set keeps a part from being drawn twice.
	std::set<std::string> parts;
	for (const HeroExpression& face : look.expressions) parts.insert({face.eyes, face.mouth});
	for (const std::string& part : parts)
		look.sprites.push_back(costume.sprite(part, m_drawings.named(part).shapes, part));

	for (const Piece* piece : costume.pieces()) {
		if (!piece->has("order")) continue;
		for (const std::string& limb : piece->limbs("on")) {
			const std::string name = piece->id() + "-" + limb;
			look.sprites.push_back(costume.sprite(name, piece->shapes, limb));
			// Only the two bodies tie gear to a stance: on "body" it shows while standing, on
			// "sittingBody" while sitting, and on the head in both.
			look.gear.push_back({name, limb, piece->order(), limb != "sittingBody", limb != "body"});
		}
	}
	// The first face in the book is the one portrayed, so there has to be at least one.
	look.sprites.push_back(costume.sprite("portrait", head(costume, look.expressions.front())));
	return look;
}

std::vector<HeroExpression> HeroArtist::faces(const YAML::Node& hero) const {
	std::vector<HeroExpression> faces;
	for (const auto& face : m_book["faces"]) {
		const auto id = face.first.as<std::string>();
		const YAML::Node own = hero["faces"] ? hero["faces"][id] : YAML::Node();
		// A hero may replace single faces with its own pair of eyes and mouth; anything but a list
		// falls back to the book's. The node is tested first, since IsSequence() throws on one
		// that is not there.
		const YAML::Node pair = own && own.IsSequence() ? own : face.second;
		faces.push_back({id, pair[0].as<std::string>(), pair[1].as<std::string>()});
	}
	return faces;
}

// The head as it looks on its own, with hat and face, in the rig's order.
Costume::Shapes HeroArtist::head(const Costume& costume, const HeroExpression& face) const {
	// A multimap keeps layers of equal order as they were added: the front ear lies over the back
	// one at 15, and a hat of order 17 over the head, but still under the eyes at 18.
	std::multimap<int, Costume::Shapes> layers{
	    {15, costume.limb("earBack")},  {15, costume.limb("earFront")},
	    {17, costume.limb("head")},     {18, m_drawings.named(face.eyes).shapes},
	    {19, costume.limb("whiskers")}, {20, m_drawings.named(face.mouth).shapes}};
	for (const Piece* piece : costume.pieces())
		if (piece->names("on", "head") && piece->has("order")) layers.emplace(piece->order(), piece->shapes);

	Costume::Shapes shapes;
	for (const auto& [order, layer] : layers) append(shapes, layer);
	return shapes;
}
