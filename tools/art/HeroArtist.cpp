#include "art/HeroArtist.h"

#include "engine/base/Files.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>

namespace {

// The limbs that every look has a sprite for, eyes and mouth being a matter of expressions.
constexpr const char* limbNames[] = {"tail",    "sittingTail", "Backleg_Back",  "BackLeg_Front",
                                     "body",    "sittingBody", "FrontLeg_Back", "FrontLeg_Front",
                                     "earBack", "earFront",    "head",          "whiskers"};

std::vector<std::string> words(const std::string& text) {
	std::istringstream stream(text);
	return {std::istream_iterator<std::string>(stream), {}};
}

bool names(const Piece& piece, const std::string& attribute, const std::string& limb) {
	const auto limbs = words(piece.attribute(attribute));
	return std::ranges::find(limbs, limb) != limbs.end();
}

std::string svgText(const std::vector<PieceShape>& shapes, const Extent& extent, const Palette& palette) {
	std::string svg = joined("<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"", extent.left, " ", extent.top, " ",
	                         extent.right - extent.left, " ", extent.bottom - extent.top, "\">\n<g stroke-width=\"",
	                         outlineWidth, "\" stroke-linejoin=\"round\" stroke-linecap=\"round\">\n");
	for (const PieceShape& shape : shapes) {
		svg += "<" + shape.tag;
		for (const auto& [name, value] : shape.attributes) {
			const bool colour = name == "fill" || name == "stroke";
			svg += " " + name + "=\"" + (colour ? palette.value(value) : value) + "\"";
		}
		svg += "/>\n";
	}
	return svg + "</g>\n</svg>\n";
}

// A sprite as large as its shapes, on whole units, turning about the joint "x y".
HeroSprite sprite(const std::string& name, const std::vector<PieceShape>& shapes, const std::string& joint,
                  const Palette& palette) {
	Extent extent;
	for (const PieceShape& shape : shapes) extent.include(shape.extent());
	extent = {std::floor(extent.left), std::floor(extent.top), std::ceil(extent.right), std::ceil(extent.bottom)};
	const float width = extent.right - extent.left, height = extent.bottom - extent.top;

	HeroSprite sprite{name, svgText(shapes, extent, palette)};
	float x, y;
	if (std::istringstream(joint) >> x >> y) {
		sprite.pivotX = (x - extent.left) / width;
		sprite.pivotY = (extent.bottom - y) / height;
	}
	return sprite;
}

PieceShape outlineOf(PieceShape shape) {
	shape.attributes["fill"] = "none";
	shape.attributes["stroke"] = "line";
	return shape;
}

void append(std::vector<PieceShape>& shapes, const std::vector<PieceShape>& more) {
	shapes.insert(shapes.end(), more.begin(), more.end());
}

} // namespace

// What one look wears: drawings by name, in the order in which they are put on, and the colours of all.
struct HeroArtist::Costume {
	std::vector<const Piece*> pieces;
	std::vector<HeroExpression> faces;
	Palette palette;
};

HeroArtist::HeroArtist(const std::filesystem::path& folder) {
	std::set<std::filesystem::path> drawings;
	for (const auto& entry : std::filesystem::directory_iterator(folder))
		if (entry.path().extension() == ".svg") drawings.insert(entry.path());
	for (const auto& path : drawings) {
		try {
			std::ranges::move(readPieces(Files::read(path).value()), std::back_inserter(m_pieces));
		} catch (const std::runtime_error& error) {
			throw std::runtime_error(joined(path.string(), ": ", error.what()));
		}
	}
	m_book = YAML::LoadFile(folder / "heroes.yaml");
}

std::vector<std::string> HeroArtist::heroes() const {
	std::vector<std::string> ids;
	for (const auto& hero : m_book["heroes"]) ids.push_back(hero.first.as<std::string>());
	return ids;
}

std::vector<HeroLook> HeroArtist::looks(const std::string& hero) const {
	std::vector<HeroLook> looks;
	const YAML::Node lines = m_book["heroes"][hero];
	for (const auto& entry : lines["looks"]) {
		const std::string id = hero + "_" + entry.first.as<std::string>();
		try {
			looks.push_back(draw(id, costume(lines, entry.second)));
		} catch (const std::runtime_error& error) {
			throw std::runtime_error(joined("heroes.yaml, ", id, ": ", error.what()));
		}
	}
	return looks;
}

HeroArtist::Costume HeroArtist::costume(const YAML::Node& hero, const YAML::Node& look) const {
	Costume costume;
	for (const auto& layer : {m_book["colours"], hero["colours"], look["colours"]})
		for (const auto& colour : layer)
			costume.palette.set(colour.first.as<std::string>(), colour.second.as<std::string>());

	for (const auto& list : {hero["marks"], look["wear"]})
		for (const auto& piece : list) {
			const auto name = piece.as<std::string>();
			const auto before = costume.pieces.size();
			for (const Piece& candidate : m_pieces)
				if (candidate.id() == name) costume.pieces.push_back(&candidate);
			if (costume.pieces.size() == before) throw std::runtime_error(joined("nothing is named \"", name, "\""));
		}

	for (const auto& face : m_book["faces"]) {
		const auto id = face.first.as<std::string>();
		const YAML::Node own = hero["faces"] ? hero["faces"][id] : YAML::Node();
		const YAML::Node pair = own && own.IsSequence() ? own : face.second;
		costume.faces.push_back({id, pair[0].as<std::string>(), pair[1].as<std::string>()});
	}
	return costume;
}

HeroLook HeroArtist::draw(const std::string& id, const Costume& costume) const {
	HeroLook look{id};
	for (const char* name : limbNames) {
		const Piece& plain = named(name);
		look.sprites.push_back(sprite(name, limb(plain, costume), plain.attribute("joint"), costume.palette));
	}

	look.expressions = costume.faces;
	std::vector<std::string> parts;
	for (const HeroExpression& face : costume.faces) parts.insert(parts.end(), {face.eyes, face.mouth});
	std::ranges::sort(parts);
	parts.erase(std::ranges::unique(parts).begin(), parts.end());
	for (const std::string& part : parts) {
		const Piece& face = named(part);
		look.sprites.push_back(sprite(part, face.shapes, face.attribute("joint"), costume.palette));
	}

	for (const Piece* piece : costume.pieces) {
		if (!piece->has("order")) continue;
		for (const std::string& limb : words(piece->attribute("on"))) {
			const std::string name = piece->id() + "-" + limb;
			look.sprites.push_back(sprite(name, piece->shapes, named(limb).attribute("joint"), costume.palette));
			look.gear.push_back({name, limb, piece->order(), limb != "sittingBody", limb != "body"});
		}
	}
	look.sprites.push_back(sprite("portrait", head(costume, costume.faces.front()), "", costume.palette));
	return look;
}

// A limb with what is painted on it, its outline drawn once more over that, and what is worn on it.
std::vector<PieceShape> HeroArtist::limb(const Piece& plain, const Costume& costume) const {
	const Piece* form = &plain;
	for (const Piece* piece : costume.pieces)
		if (names(*piece, "instead-of", plain.id())) form = piece;

	std::vector<PieceShape> shapes = form->shapes;
	for (const Piece* piece : costume.pieces)
		if (names(*piece, "paint", plain.id()) && !form->has("unpainted")) append(shapes, piece->shapes);
	if (plain.id() != "whiskers") shapes.push_back(outlineOf(form->shapes.front()));
	for (const Piece* piece : costume.pieces)
		if (names(*piece, "on", plain.id()) && !piece->has("order")) append(shapes, piece->shapes);
	return shapes;
}

// The head as it looks on its own, with hat and face, in the rig's order.
std::vector<PieceShape> HeroArtist::head(const Costume& costume, const HeroExpression& face) const {
	std::multimap<int, std::vector<PieceShape>> layers{
	    {15, limb(named("earBack"), costume)},  {15, limb(named("earFront"), costume)},
	    {17, limb(named("head"), costume)},     {18, named(face.eyes).shapes},
	    {19, limb(named("whiskers"), costume)}, {20, named(face.mouth).shapes}};
	for (const Piece* piece : costume.pieces)
		if (names(*piece, "on", "head") && piece->has("order")) layers.emplace(piece->order(), piece->shapes);

	std::vector<PieceShape> shapes;
	for (const auto& [order, layer] : layers) append(shapes, layer);
	return shapes;
}

const Piece& HeroArtist::named(const std::string& id) const {
	const auto found = std::ranges::find(m_pieces, id, &Piece::id);
	if (found == m_pieces.end()) throw std::runtime_error(joined("nothing is drawn under the name \"", id, "\""));
	return *found;
}
