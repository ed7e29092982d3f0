/*
 * Puts a cat together from pieces of SVG drawings and writes the result as sprites. Drawings reads
 * and owns the pieces; a Costume only points at them, so its Drawings must stay alive and in
 * place. What is worn is one list, from which limb() and cover() choose by the limbs that each
 * piece names under "instead-of", "paint" and "on". Their shapes go to sprite(), and only there do
 * names of colours become colours.
 */
#include "art/Costume.h"

#include "engine/base/Files.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <sstream>
#include <stdexcept>

namespace {

std::string svgText(const Costume::Shapes& shapes, const Extent& extent, const Palette& palette) {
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

PieceShape outlineOf(const Piece& limb) {
	// The first shape of a limb's piece is taken as its outline, so the order of shapes in the
	// drawing matters.
	PieceShape shape = limb.shapes.front();
	shape.attributes["fill"] = "none";
	shape.attributes["stroke"] = "line";
	return shape;
}

} // namespace

Drawings::Drawings(const std::vector<std::filesystem::path>& folders) {
	// A set sorts the paths, since a directory is listed in no fixed order and named() returns the
	// first match.
	std::set<std::filesystem::path> files;
	for (const auto& folder : folders)
		for (const auto& entry : std::filesystem::directory_iterator(folder))
			if (entry.path().extension() == ".svg") files.insert(entry.path());
	for (const auto& path : files) {
		try {
			std::ranges::move(readPieces(Files::read(path).value()), std::back_inserter(m_pieces));
		} catch (const std::runtime_error& error) {
			throw std::runtime_error(joined(path.string(), ": ", error.what()));
		}
	}
}

std::vector<const Piece*> Drawings::allNamed(const std::string& id) const {
	std::vector<const Piece*> found;
	for (const Piece& piece : m_pieces)
		if (piece.id() == id) found.push_back(&piece);
	if (found.empty()) throw std::runtime_error(joined("nothing is named \"", id, "\""));
	return found;
}

void Costume::wear(const YAML::Node& names) {
	for (const auto& name : names)
		std::ranges::copy(m_drawings.allNamed(name.as<std::string>()), std::back_inserter(m_pieces));
}

void Costume::dye(const YAML::Node& colours) {
	for (const auto& colour : colours) m_palette.set(colour.first.as<std::string>(), colour.second.as<std::string>());
}

void Costume::keepFormOf(const std::string& limb) {
	std::erase_if(m_pieces, [&](const Piece* piece) { return piece->names("instead-of", limb); });
}

Costume::Shapes Costume::limb(const std::string& name) const {
	const Piece& form = formOf(name);
	Shapes shapes = form.shapes;
	if (!form.has("unpainted")) append(shapes, paintOn(name));
	// SVG paints later shapes over earlier ones, so the outline has to follow the paint that may
	// cover it.
	if (name != "whiskers") shapes.push_back(outlineOf(form));
	append(shapes, wornOn(name));
	return shapes;
}

Costume::Shapes Costume::cover(const std::string& limb) const {
	Shapes shapes = paintOn(limb);
	if (!shapes.empty()) shapes.push_back(outlineOf(formOf(limb)));
	append(shapes, wornOn(limb));
	return shapes;
}

const Piece& Costume::formOf(const std::string& limb) const {
	const Piece* form = &m_drawings.named(limb);
	// The last such piece wins, so what a look wears can replace a form that the hero's marks have
	// set.
	for (const Piece* piece : m_pieces)
		if (piece->names("instead-of", limb)) form = piece;
	return *form;
}

Costume::Shapes Costume::paintOn(const std::string& limb) const {
	Shapes shapes;
	for (const Piece* piece : m_pieces)
		if (piece->names("paint", limb)) append(shapes, piece->shapes);
	return shapes;
}

// Pieces with an order of their own are sprites of their own.
Costume::Shapes Costume::wornOn(const std::string& limb) const {
	Shapes shapes;
	for (const Piece* piece : m_pieces)
		if (piece->names("on", limb) && !piece->has("order")) append(shapes, piece->shapes);
	return shapes;
}

HeroSprite Costume::sprite(const std::string& name, const Shapes& shapes, const std::string& jointOf) const {
	Extent extent;
	for (const PieceShape& shape : shapes) extent.include(shape.extent());
	// Rounds outwards so that nothing is cut off: 1.2 to 8.7 becomes 1 to 9.
	extent = {std::floor(extent.left), std::floor(extent.top), std::ceil(extent.right), std::ceil(extent.bottom)};
	const float width = extent.right - extent.left, height = extent.bottom - extent.top;

	HeroSprite sprite{name, svgText(shapes, extent, m_palette)};
	float x, y;
	// A joint that does not read as two numbers leaves the pivot in the middle.
	if (!jointOf.empty() && std::istringstream(m_drawings.named(jointOf).attribute("joint")) >> x >> y) {
		sprite.pivotX = (x - extent.left) / width;
		// SVG counts y downwards and the pivot upwards: from top 0 to bottom 40, a joint at y 30
		// gives (40 - 30) / 40 = 0.25.
		sprite.pivotY = (extent.bottom - y) / height;
	}
	return sprite;
}
