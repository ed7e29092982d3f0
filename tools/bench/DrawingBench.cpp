// What it costs to draw a hundred heroes of fourteen limbs, which turn all the time, on a full HD screen.

#include "bench/Comparison.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SortingGroup.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/World.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <cstddef>
#include <memory>
#include <vector>

namespace {
constexpr int heroes = 100, limbs = 14;
constexpr int width = 1920, height = 1080;
// Four by four cells have room for 16 pictures. The largest limb is 64 + 13 * 4 = 116 wide and so
// fits into a cell of 128.
constexpr int cell = 128, columns = 4;

std::string limbDrawing(int limb) {
	const int size = 64 + limb * 4;
	// The stroke reaches 4 beyond the radius, which leaves 1 free at the edge: for a size of 64
	// that is 27 + 4 = 31 of 32.
	return joined("<svg viewBox='0 0 ", size, " ", size, "'><circle cx='", size / 2, "' cy='", size / 2, "' r='",
	              size / 2 - 5, "' fill='#e89a3d' stroke='#4a2c17' stroke-width='8'/></svg>");
}

Color tint(int limb) { return {1, 1 - limb * 0.02f, 0.8f, 1}; }

// One pixel read back means that everything before it is drawn.
void finishDrawing() {
	std::uint32_t pixel = 0;
	glReadPixels(0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &pixel);
}

// Fills the world, which all code shares, with the heroes, and empties it before and after. So
// there can be only one scene at a time.
class Scene {
public:
	Scene() {
		World::clear();
		Object::make("Camera")->add<Camera>();
		for (int limb = 0; limb < limbs; ++limb) m_sprites.push_back(std::make_unique<Sprite>(limbDrawing(limb)));
		for (int i = 0; i < heroes; ++i) {
			const Ref<Object> hero = Object::make("Hero");
			// The division rounds toward zero: heroes 0 to 9 get 0, 10 to 19 get -1, and so on to
			// -9. Each row of ten thus has an order of its own, lower the higher it stands.
			hero->add<SortingGroup>()->setOrder(-i / 10);
			hero->setLocalPosition({-8 + (i % 10) * 1.75f, -4.4f + (i / 10) * 0.95f, 0});
			for (int limb = 0; limb < limbs; ++limb) {
				const auto part = Object::make("Limb", hero)->add<SpriteRenderer>();
				part->setSprite(*m_sprites[limb]);
				// The first limb gets the highest order, so the order of drawing is the reverse of
				// that of making.
				part->setOrder(limbs - limb);
				part->setColor(tint(limb));
				part->object()->setLocalPosition({(limb % 4 - 2) * 0.1f, (limb / 4 - 2) * 0.1f, 0});
				m_limbs.push_back(part);
			}
		}
	}
	// The body runs before the members are destroyed, so the world is emptied while the sprites
	// still exist.
	~Scene() { World::clear(); }

	// Gives every limb a new angle in each frame, so that no placement can stay as it was.
	void turn() {
		++m_frame;
		for (std::size_t i = 0; i < m_limbs.size(); ++i)
			m_limbs[i]->object()->setLocalAngles({0, 0, static_cast<float>(i * 30 + m_frame)});
	}

	// The corners of all limbs on the screen, from back to front, with their places on a sheet of all pictures.
	std::vector<SDL_Vertex> quads() {
		DrawOrder order;
		order.collect();
		std::vector<SDL_Vertex> corners;
		const Affine view = Camera::main()->view();
		for (const DrawOrder::Entry& entry : order.entries()) {
			const Rect area = entry.graphic->area();
			const Affine placement = view * entry.graphic->object()->placement();
			// The place among its siblings is the limb's number, as the limbs were made in that
			// order beneath their hero. Tint, size and cell follow from it.
			const int limb = entry.graphic->object()->siblingIndex();
			const Color color = tint(limb);
			const float size = (64 + limb * 4) / float(cell * columns);
			// Limb 5 has column 1 and row 1 and so begins at 0.25, 0.25. The row needs the
			// whole-number division first, before the share of the sheet is taken.
			const Vec2 spot{static_cast<float>(limb % columns) / columns, static_cast<float>(limb / columns) / columns};
			for (const Vec2 part : {Vec2{0, 0}, {1, 0}, {1, 1}, {0, 1}}) {
				const Vec2 at = placement.apply(area.corner() + part * area.size());
				const auto byte = [](float value) { return static_cast<Uint8>(value * 255); };
				// Heights grow upward in the scene but downward for SDL and in the sheet, so both
				// the place and the texel are turned over.
				corners.push_back({{at.x, height - at.y},
				                   {byte(color.r), byte(color.g), byte(color.b), 255},
				                   {spot.x + part.x * size, spot.y + (1 - part.y) * size}});
			}
		}
		return corners;
	}

private:
	std::vector<std::unique_ptr<Sprite>> m_sprites;
	std::vector<Ref<SpriteRenderer>> m_limbs;
	int m_frame = 0;
};

std::vector<int> indices() {
	std::vector<int> all;
	for (int quad = 0; quad < heroes * limbs; ++quad)
		for (const int corner : {0, 1, 2, 0, 2, 3}) all.push_back(quad * 4 + corner);
	return all;
}

Picture sheet() {
	Picture sheet(cell * columns, cell * columns);
	for (int limb = 0; limb < limbs; ++limb) {
		const Picture picture = Drawing(limbDrawing(limb)).picture(1);
		for (int y = 0; y < picture.height(); ++y)
			for (int x = 0; x < picture.width(); ++x)
				sheet.at(limb % columns * cell + x, limb / columns * cell + y) = picture.at(x, y);
	}
	return sheet;
}

// Makes a context for drawing the current one, which another took over.
class Context {
public:
	// Remembers the context that is current at this moment, so it has to be made before another
	// window takes over.
	explicit Context(SDL_Window* window) : m_window(window), m_context(SDL_GL_GetCurrentContext()) {}
	void use() const { SDL_GL_MakeCurrent(m_window, m_context); }

private:
	SDL_Window* m_window;
	SDL_GLContext m_context;
};

// Draws corners that were computed beforehand, so its time holds no work on the scene.
class SdlRenderer {
public:
	explicit SdlRenderer(std::vector<SDL_Vertex> quads) : m_quads(std::move(quads)), m_order(indices()) {
		// SDL reads the driver hint when it makes the renderer and the scale quality when it makes
		// the texture, so both must be set before.
		SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
		SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
		m_window = SDL_CreateWindow("bench", 0, 0, width, height, SDL_WINDOW_OPENGL);
		m_renderer = SDL_CreateRenderer(m_window, -1, SDL_RENDERER_ACCELERATED);
		Picture pictures = sheet();
		// The surface only borrows the pixels, so the picture must live until the texture is made;
		// freeing the surface leaves them alone. A row is four bytes for each pixel.
		SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(
		    pictures.pixels(), pictures.width(), pictures.height(), 32, pictures.width() * 4, SDL_PIXELFORMAT_RGBA32);
		m_texture = SDL_CreateTextureFromSurface(m_renderer, surface);
		SDL_SetTextureBlendMode(m_texture, SDL_BLENDMODE_BLEND);
		SDL_FreeSurface(surface);
	}
	~SdlRenderer() {
		// This frees the renderer's textures as well, so m_texture needs no call of its own.
		SDL_DestroyRenderer(m_renderer);
		SDL_DestroyWindow(m_window);
	}

	void draw() {
		SDL_SetRenderDrawColor(m_renderer, 184, 220, 234, 255);
		SDL_RenderClear(m_renderer);
		SDL_RenderGeometry(m_renderer, m_texture, m_quads.data(), static_cast<int>(m_quads.size()), m_order.data(),
		                   static_cast<int>(m_order.size()));
		// SDL gathers its commands; without the flush, the pixel could be read before the quads
		// were even sent.
		SDL_RenderFlush(m_renderer);
		finishDrawing();
	}

private:
	std::vector<SDL_Vertex> m_quads;
	std::vector<int> m_order;
	SDL_Window* m_window;
	SDL_Renderer* m_renderer;
	SDL_Texture* m_texture;
};

// The limit: all corners lie ready on the graphics card, and one call draws them.
void prepareBuffer(const std::vector<SDL_Vertex>& quads) {
	// Everything is bound in the context that is current now and stays bound, so that later one
	// draw call is enough.
	const std::vector<int> order = indices();
	const Picture pictures = sheet();
	const unsigned program = glCreateProgram();
	const auto add = [program](unsigned kind, const char* text) {
		const unsigned shader = glCreateShader(kind);
		glShaderSource(shader, 1, &text, nullptr);
		glCompileShader(shader);
		glAttachShader(program, shader);
		// The shader is only marked for deletion and lives on as long as it is attached to the
		// program.
		glDeleteShader(shader);
	};
	// Turns pixels into clip space: x from 0 to 1920 becomes -1 to 1, y from 0 to 1080 becomes 1
	// to -1. The 960 and 540 are half of width and height and must change with them.
	add(GL_VERTEX_SHADER, R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec4 color;
layout(location = 2) in vec2 texel;
out vec2 at;
out vec4 tint;
void main() {
	gl_Position = vec4(place.x / 960.0 - 1.0, 1.0 - place.y / 540.0, 0.0, 1.0);
	at = texel;
	tint = color;
})");
	// The sampler isn't set anywhere: it starts as 0, the texture unit that is active from the
	// beginning.
	add(GL_FRAGMENT_SHADER, R"(#version 300 es
precision mediump float;
uniform sampler2D sheet;
in vec2 at;
in vec4 tint;
out vec4 shown;
void main() { shown = texture(sheet, at) * tint; })");
	glLinkProgram(program);
	glUseProgram(program);

	unsigned layout, buffers[2], texture;
	glGenVertexArrays(1, &layout);
	glGenBuffers(2, buffers);
	glGenTextures(1, &texture);
	// Bound first, because it records the index buffer and the attributes that are set below.
	glBindVertexArray(layout);
	glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
	glBufferData(GL_ARRAY_BUFFER, quads.size() * sizeof quads[0], quads.data(), GL_STATIC_DRAW);
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, order.size() * sizeof order[0], order.data(), GL_STATIC_DRAW);
	const auto member = [](unsigned index, int count, unsigned type, std::size_t offset) {
		glEnableVertexAttribArray(index);
		// Bytes are scaled from 0..255 to 0..1, while floats are taken as they are. The offset
		// counts from the start of the bound array buffer.
		glVertexAttribPointer(index, count, type, type != GL_FLOAT, sizeof(SDL_Vertex),
		                      reinterpret_cast<void*>(offset));
	};
	member(0, 2, GL_FLOAT, offsetof(SDL_Vertex, position));
	member(1, 4, GL_UNSIGNED_BYTE, offsetof(SDL_Vertex, color));
	member(2, 2, GL_FLOAT, offsetof(SDL_Vertex, tex_coord));
	glBindTexture(GL_TEXTURE_2D, texture);
	glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, pictures.width(), pictures.height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
	             pictures.pixels());
	// The default filter wants mipmaps, and without them the texture would count as incomplete.
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
	glEnable(GL_BLEND);
	glBlendFunc(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA);
}
} // namespace

// Times the whole way from the scene to the pixels against two rivals that get the corners
// ready-made. Each rival has a context of its own, so whoever draws must first make sure that its
// context is current.
void benchDrawing() {
	Screen screen("bench", width, height, Screen::Place::Memory);
	const Context own(screen.window());
	Renderer renderer(screen);
	Scene scene;
	scene.turn();
	const auto drawScene = [&] {
		own.use();
		scene.turn();
		World::step();
		renderer.draw();
		// Every side waits for its pixel, so that the time includes the drawing itself and not
		// just the sending of commands.
		finishDrawing();
		World::finishFrame();
	};
	{
		SdlRenderer sdl(scene.quads());
		compare("100 heroes of 14 limbs, from the scene to the screen", drawScene,
		        "SDL's renderer given the finished quads", [&] { sdl.draw(); });
	}
	{
		Screen bare("bench", width, height, Screen::Place::Memory);
		const Context prepared(bare.window());
		prepareBuffer(scene.quads());
		compare("The same", drawScene, "one call for a prepared buffer", [&] {
			prepared.use();
			bare.clear({0.72f, 0.86f, 0.92f, 1});
			// With an index buffer bound, the null pointer means its beginning. The count is 100 *
			// 14 * 6 = 8400.
			glDrawElements(GL_TRIANGLES, heroes * limbs * 6, GL_UNSIGNED_INT, nullptr);
			finishDrawing();
		});
	}
	// The scene, the renderer and the screen are destroyed after this, with their own context
	// current again.
	own.use();
}
