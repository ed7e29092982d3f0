#pragma once

#include "engine/base/Color.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Clip.h"
#include "engine/draw/Material.h"
#include "engine/draw/Shaders.h"

#include <array>
#include <cstdint>
#include <span>
#include <vector>

class Screen;

// Draws pictures on the screen, in the order in which they come, with as few calls to the graphics card as
// that order allows. The view, material, clip and mask that are set hold until they are set again.
class Batcher {
public:
	struct Corner {
		Vec2 at;      // in the space of the placement given
		Vec2 picture; // in parts of the picture, from its upper left corner
		Color color;
	};

	Batcher();
	~Batcher();

	// Between these two calls things can be drawn. The time, in seconds, moves what materials animate.
	void begin(Screen& screen, float time = 0);
	// Paints them over a background, as far as the screen doesn't show the very same already.
	void end(Color background);

	// How the world maps to the screen's pixels.
	void setView(const Affine& view);
	const Affine& view() const { return m_view; }
	// An empty one draws plainly.
	void setMaterial(Ref<Material> material);
	// Multiplies that of all colours.
	void setOpacity(float opacity) { m_opacity = opacity; }
	// In the world's space; none leaves everything open. It has to live until another is set.
	void setClip(const Clip* clip);

	// What is drawn between these two calls is not shown: its opaque parts make up the mask.
	void beginMask();
	void endMask();
	// Whether the following shows only inside the mask made last.
	void setMasked(bool masked) { m_state.masked = masked; }

	void quad(const Spot& picture, const Affine& placement, Rect area, Color color);
	// A convex shape of three corners or more.
	void shape(const Spot& picture, const Affine& placement, std::span<const Corner> corners);
	// A letter whose picture tells the distance from its edge, thickened by a part of its size, which is given in
	// pixels of the screen.
	void letter(const Spot& picture, const Affine& placement, Rect area, Color color, float growth, float pixels);
	void area(const Affine& placement, Rect area, Color color) { quad(m_atlas.white(), placement, area, color); }

	Atlas& atlas() { return m_atlas; }
	// How many pixels one unit of the given space takes on the screen, along its longer axis.
	float pixelsPerUnit(const Affine& placement) const;
	// How many calls the last frame took.
	int calls() const { return m_calls; }

private:
	struct Vertex {
		float x, y;
		float u, v, layer;
		std::uint16_t partX, partY;
		std::uint8_t r, g, b, a;
		// What the picture's values are multiplied by, and what is added then, to tell a letter's ink from its
		// surroundings.
		float contrast = 1, shift = 0;

		friend bool operator==(const Vertex&, const Vertex&) = default;
	};
	// What everything drawn in one call has in common.
	struct State {
		std::uint16_t sheet = 0;
		bool masked = false, intoMask = false;
		bool isSolid = false; // hides what is below it: the driver need not draw that, nor blend
		Material::Effect effect = Material::Effect::Plain;
		std::array<Material::Value, Material::mostProperties> properties{};
		friend bool operator==(const State&, const State&) = default;
	};
	struct Batch {
		State state;
		std::size_t first = 0, count = 0;
		bool clearsMask = false;
		bool hasLetters = false; // pictures alone are drawn faster
		friend bool operator==(const Batch&, const Batch&) = default;
	};
	// All that a frame's picture follows from, so that two of them tell whether it would look the same.
	struct Frame {
		std::vector<Vertex> vertices;
		std::vector<std::uint32_t> indices;
		std::vector<Batch> batches;
		std::vector<std::uint32_t> pages; // which the pictures lie on; one that is filled anew counts as another
		Color background;
		friend bool operator==(const Frame&, const Frame&) = default;
	};
	struct Program {
		unsigned id = 0;
		int screen, first, second;
	};

	Vertex vertex(const Spot& picture, Vec2 at, Vec2 part, Color color) const;
	std::array<Vertex, 4> corners(const Spot& picture, const Affine& placement, Rect area, Color color) const;
	void add(const Spot& picture, std::span<const Vertex> corners);
	void addWhole(const Spot& picture, std::span<const Vertex> corners);
	bool isSolid(const Spot& picture, std::span<const Vertex> corners) const;
	bool coversScreen(std::span<const Vertex> corners) const;
	void leaveOutHidden();
	Rect changedArea() const;
	void paint();
	void draw(const Batch& batch);
	void targetMask(bool clear);
	const Program& program(Material::Effect effect, Shaders::Mask mask, bool letters);

	Atlas m_atlas;
	Screen* m_screen = nullptr;
	float m_time = 0, m_opacity = 1;
	Affine m_view;
	State m_state;
	const Clip* m_clip = nullptr;
	Clip m_clipOnScreen;
	Frame m_frame, m_painted;
	std::vector<Program> m_programs;
	unsigned m_layout = 0, m_vertexBuffer = 0, m_indexBuffer = 0;
	unsigned m_mask = 0, m_maskPixels = 0;
	int m_maskWidth = 0, m_maskHeight = 0;
	int m_calls = 0;
};
