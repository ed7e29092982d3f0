/*
 * Collects a frame's shapes as triangles, joins neighbours of the same state into batches, and
 * draws them with OpenGL only in `end`. `quad`, `letter` and `shape` turn their corners into
 * screen pixels and hand them to `add`, which drops what can't be seen and cuts the rest to the
 * clip, and `addWhole` appends the result to `m_frame`. `end` compares that with `m_painted`, the
 * frame painted last, and paints just the area that differs. Material and masking are kept in
 * `m_state`, which is copied into each new batch, so a change holds for what is drawn after it.
 */
#include "engine/draw/Batcher.h"

#include "engine/base/Text.h"
#include "engine/draw/Font.h"
#include "engine/draw/Screen.h"

#include <epoxy/gl.h>

#include <cstddef>

namespace {
std::uint8_t byte(float part) { return static_cast<std::uint8_t>(clamp01(part) * 255 + 0.5f); }
std::uint16_t word(float part) { return static_cast<std::uint16_t>(clamp01(part) * 65535 + 0.5f); }

// Worth a call of its own.
bool isLarge(const auto& corners) {
	// Drawing without blending needs a batch of its own, so a solid shape gets it only above this
	// width and height.
	constexpr float pixels = 250;
	const auto [left, right] = std::ranges::minmax(corners, {}, [](const auto& corner) { return corner.x; });
	const auto [bottom, top] = std::ranges::minmax(corners, {}, [](const auto& corner) { return corner.y; });
	return right.x - left.x > pixels && top.y - bottom.y > pixels;
}

unsigned compile(unsigned kind, const std::string& text) {
	const unsigned shader = glCreateShader(kind);
	const char* start = text.c_str();
	glShaderSource(shader, 1, &start, nullptr);
	glCompileShader(shader);
	int good = 0;
	glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
	if (good) return shader;
	char reason[1000] = "";
	glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
	throw ScreenError(joined("The graphics driver refuses a shader: ", reason));
}
} // namespace

Batcher::Batcher() {
	glGenVertexArrays(1, &m_layout);
	glGenBuffers(1, &m_vertexBuffer);
	glGenBuffers(1, &m_indexBuffer);
	// The vertex array remembers the attributes and the index buffer that are set while it is
	// bound, so `paint` has to bind only it and the vertex buffer.
	glBindVertexArray(m_layout);
	glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indexBuffer);
	const auto member = [](unsigned index, int count, unsigned type, std::size_t offset) {
		glEnableVertexAttribArray(index);
		// Whole numbers are normalized, so a byte of 255 reaches the shader as 1. Members read as
		// one attribute, such as u, v and layer, have to stay next to each other in `Vertex`.
		glVertexAttribPointer(index, count, type, type != GL_FLOAT, sizeof(Vertex), reinterpret_cast<void*>(offset));
	};
	member(0, 2, GL_FLOAT, offsetof(Vertex, x));
	member(1, 3, GL_FLOAT, offsetof(Vertex, u));
	member(2, 2, GL_UNSIGNED_SHORT, offsetof(Vertex, partX));
	member(3, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, r));
	member(4, 2, GL_FLOAT, offsetof(Vertex, contrast));
}

Batcher::~Batcher() {
	// Programs that were never needed have the id 0, which OpenGL ignores here, as it does for a
	// mask that was never made.
	for (const Program& program : m_programs) glDeleteProgram(program.id);
	glDeleteFramebuffers(1, &m_mask);
	glDeleteTextures(1, &m_maskPixels);
	glDeleteBuffers(1, &m_vertexBuffer);
	glDeleteBuffers(1, &m_indexBuffer);
	glDeleteVertexArrays(1, &m_layout);
}

void Batcher::begin(Screen& screen, float time) {
	m_screen = &screen;
	m_time = time;
	m_atlas.startFrame(screen.pixelsPerCanvasUnit());
	m_state = {};
	m_opacity = 1;
	// Has to go before `setView`, which would otherwise place the last frame's clip, and that need
	// not live any more.
	m_clip = nullptr;
	setView({});
	m_frame.vertices.clear();
	m_frame.indices.clear();
	m_frame.batches.clear();
	m_frame.pages.clear();
}

void Batcher::setView(const Affine& view) {
	m_view = view;
	// The clip is given in the world's space, so each new view has to place it again.
	m_clipOnScreen = m_clip ? m_clip->placed(view) : Clip();
}

void Batcher::setClip(const Clip* clip) {
	// A clip is told by its address alone: changes within the same one take effect only when it is
	// placed again.
	if (clip == m_clip) return;
	m_clip = clip;
	m_clipOnScreen = clip ? clip->placed(m_view) : Clip();
}

void Batcher::setMaterial(Ref<Material> material) {
	m_state.effect = material ? material->effect() : Material::Effect::Plain;
	// Values left from another material would make plain shapes differ in their state and split
	// their batches.
	m_state.properties = {};
	if (m_state.effect == Material::Effect::Plain) return;
	m_state.properties = material->values();
	if (m_state.effect != Material::Effect::Shine) return;
	// Its shader takes how far the gleam has come, instead of how long it takes.
	float& seconds = m_state.properties[0][0];
	// After 5 seconds, with 2 for each pass, 2.5 passes are done and 0.5 is kept. As this goes
	// into the batch's state, a moving gleam makes `changedArea` return the whole screen.
	seconds = std::fmod(m_time / seconds, 1.0f);
}

void Batcher::beginMask() {
	m_state.intoMask = true;
	// An empty batch that clears the mask, so the old one is gone even if nothing is drawn into
	// the new one.
	m_frame.batches.push_back({m_state, m_frame.indices.size(), 0, true});
}

void Batcher::endMask() { m_state.intoMask = false; }

float Batcher::pixelsPerUnit(const Affine& placement) const {
	const Affine whole = m_view * placement;
	// Takes the longer of the two transformed axes: (3, 4) and (0, 2) give 5.
	return std::max(std::hypot(whole.a, whole.b), std::hypot(whole.c, whole.d));
}

Batcher::Vertex Batcher::vertex(const Spot& picture, Vec2 at, Vec2 part, Color color) const {
	const Rect& area = picture.area;
	return {at.x,
	        at.y,
	        area.x + part.x * area.width,
	        area.y + part.y * area.height,
	        static_cast<float>(picture.layer),
	        word(part.x),
	        word(part.y),
	        byte(color.r),
	        byte(color.g),
	        byte(color.b),
	        byte(color.a * m_opacity)};
}

std::array<Batcher::Vertex, 4> Batcher::corners(const Spot& picture, const Affine& placement, Rect area,
                                                Color color) const {
	const Affine whole = m_view * placement;
	// Heights grow upwards on the screen but downwards in the picture, so the area's lower edge
	// gets the picture's part 1.
	return {vertex(picture, whole.apply({area.x, area.y}), {0, 1}, color),
	        vertex(picture, whole.apply({area.right(), area.y}), {1, 1}, color),
	        vertex(picture, whole.apply({area.right(), area.top()}), {1, 0}, color),
	        vertex(picture, whole.apply({area.x, area.top()}), {0, 0}, color)};
}

void Batcher::quad(const Spot& picture, const Affine& placement, Rect area, Color color) {
	add(picture, corners(picture, placement, area, color));
}

void Batcher::letter(const Spot& picture, const Affine& placement, Rect area, Color color, float growth, float pixels) {
	auto corners = this->corners(picture, placement, area, color);
	// As much of a pixel is covered as the edge is away from its centre.
	const float edge = 0.5f - growth / (2 * Font::reach);
	for (Vertex& corner : corners) {
		// Together they give 0.5 + (value - edge) * contrast, so a value right on the edge covers
		// half a pixel. With a contrast of 8 and an edge of 0.5 the shift is -3.5: the value 0.5
		// gives 0.5, and 0.5625 gives 1. Growth lowers the edge, which thickens the letter.
		corner.contrast = 2 * Font::reach * pixels;
		corner.shift = 0.5f - edge * corner.contrast;
	}
	add(picture, corners);
}

void Batcher::shape(const Spot& picture, const Affine& placement, std::span<const Corner> corners) {
	const Affine whole = m_view * placement;
	std::vector<Vertex> placed;
	for (const Corner& corner : corners)
		placed.push_back(vertex(picture, whole.apply(corner.at), corner.picture, corner.color));
	add(picture, placed);
}

void Batcher::add(const Spot& picture, std::span<const Vertex> corners) {
	// There has to be at least one corner.
	float left = corners[0].x, right = left, bottom = corners[0].y, top = bottom;
	for (const Vertex& corner : corners) {
		left = std::min(left, corner.x);
		right = std::max(right, corner.x);
		bottom = std::min(bottom, corner.y);
		top = std::max(top, corner.y);
	}
	const bool onScreen = right > 0 && top > 0 && left < m_screen->width() && bottom < m_screen->height();
	const bool clear = std::ranges::all_of(corners, [](const Vertex& corner) { return corner.a == 0; });
	if (!onScreen || clear || picture.page == 0) return;

	const auto inside = [this](const Vertex& corner) { return m_clipOnScreen.contains({corner.x, corner.y}); };
	if (m_clipOnScreen.open() || std::ranges::all_of(corners, inside)) return addWhole(picture, corners);
	const auto between = [](const Vertex& a, const Vertex& b, float t) {
		const auto mix = [t](auto from, auto to) {
			// Mixing two equal values gives exactly that value, so a shape with 255 at all corners
			// keeps it when cut and can still count as solid.
			return static_cast<decltype(from)>(std::lerp(static_cast<float>(from), static_cast<float>(to), t));
		};
		// Layer, contrast and shift are the same at all corners of a shape, so they are taken over
		// unmixed.
		return Vertex{mix(a.x, b.x), mix(a.y, b.y),         mix(a.u, b.u),         mix(a.v, b.v),
		              a.layer,       mix(a.partX, b.partX), mix(a.partY, b.partY), mix(a.r, b.r),
		              mix(a.g, b.g), mix(a.b, b.b),         mix(a.a, b.a),         a.contrast,
		              a.shift};
	};
	addWhole(picture, m_clipOnScreen.cut(std::vector(corners.begin(), corners.end()), between));
}

void Batcher::addWhole(const Spot& picture, std::span<const Vertex> corners) {
	if (corners.empty()) return;
	m_state.sheet = picture.sheet;
	const bool isSolid = this->isSolid(picture, corners);
	// Smaller solid shapes are blended, which looks the same at full opacity, and can share a
	// batch with their neighbours.
	m_state.isSolid = isSolid && isLarge(corners);
	// Has to come before the batch and `first` are worked out, as it may empty the lists they
	// count into.
	if (isSolid && coversScreen(corners)) leaveOutHidden();
	auto& [vertices, indices, batches, pages, background] = m_frame;
	if (batches.empty() || batches.back().state != m_state) batches.push_back({m_state, indices.size()});
	if (pages.empty() || pages.back() != picture.page) pages.push_back(picture.page);
	const auto first = static_cast<std::uint32_t>(vertices.size());
	vertices.insert(vertices.end(), corners.begin(), corners.end());
	// A fan around the first corner, which is why shapes have to be convex: four corners from 8 on
	// give the triangles 8, 9, 10 and 8, 10, 11.
	for (std::uint32_t i = 2; i < corners.size(); ++i) indices.insert(indices.end(), {first, first + i - 1, first + i});
	batches.back().count = indices.size() - batches.back().first;
	// A single letter is enough to have the whole batch drawn by the shader for letters, which
	// also has to draw the pictures in it.
	batches.back().hasLetters |= corners[0].contrast != 1;
}

// So the scene behind a window that fills the screen costs nothing. Masks may still be needed.
void Batcher::leaveOutHidden() {
	// While a mask's batch is left, the vertices and indices have to stay, since its `first`
	// counts into them.
	std::erase_if(m_frame.batches, [](const Batch& batch) { return !batch.state.intoMask; });
	if (!m_frame.batches.empty()) return;
	m_frame.vertices.clear();
	m_frame.indices.clear();
	m_frame.pages.clear();
}

bool Batcher::isSolid(const Spot& picture, std::span<const Vertex> corners) const {
	const bool isPlain =
	    m_state.effect == Material::Effect::Plain && !m_state.masked && !m_state.intoMask && corners[0].contrast == 1;
	return isPlain && picture.isOpaque &&
	       std::ranges::all_of(corners, [](const Vertex& corner) { return corner.a == 255; });
}

bool Batcher::coversScreen(std::span<const Vertex> corners) const {
	// A convex shape with a corner beyond each of the screen's covers all of it.
	constexpr float centre = 0.5f; // of a pixel, which decides whether it is drawn
	const auto reaches = [&](bool right, bool top) {
		return std::ranges::any_of(corners, [&](const Vertex& corner) {
			// On a screen 800 pixels wide, the corners have to reach 0.5 or less on the left and
			// 799.5 or more on the right.
			return (right ? corner.x >= m_screen->width() - centre : corner.x <= centre) &&
			       (top ? corner.y >= m_screen->height() - centre : corner.y <= centre);
		});
	};
	return reaches(false, false) && reaches(true, false) && reaches(true, true) && reaches(false, true);
}

void Batcher::end(Color background) {
	m_calls = 0;
	m_frame.background = background;
	if (m_frame == m_painted && !m_screen->isLost()) return;
	// Has to be found before the swap, while `m_painted` still holds the previous frame.
	const Rect news = m_screen->isLost() ? m_screen->area() : changedArea();
	std::swap(m_frame, m_painted);
	constexpr int edge = 1; // of pixels that a shape covers in part
	const auto pixel = [](float place) { return static_cast<int>(std::floor(place)); };
	glEnable(GL_SCISSOR_TEST);
	// Rounding down both place and width loses less than 2 pixels in all, which one edge on the
	// left and three in the width make up for. From 10.6 with a width of 9.6, it starts at 9 and
	// is 12 wide, so it covers pixels 9 to 20, and the shape ends at 20.2.
	glScissor(pixel(news.x) - edge, pixel(news.y) - edge, pixel(news.width) + 3 * edge, pixel(news.height) + 3 * edge);
	m_screen->clear(background);
	paint();
	glDisable(GL_SCISSOR_TEST);
}

// Often only a mark or a tail moves, and a small part of the screen has to be painted.
Rect Batcher::changedArea() const {
	const auto& [vertices, indices, batches, pages, background] = m_frame;
	// With equal indices, each of them points to a corner in both frames, so the two can be
	// compared number by number below.
	const bool hasOnlyMoved = indices == m_painted.indices && batches == m_painted.batches &&
	                          pages == m_painted.pages && background == m_painted.background;
	if (!hasOnlyMoved) return m_screen->area();
	Vec2 low{m_screen->area().right(), m_screen->area().top()}, high;
	const auto reach = [&](const Vertex& corner) {
		low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
		high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
	};
	for (std::size_t first = 0; first < indices.size(); first += 3) {
		const std::span triangle(&indices[first], 3);
		const auto stays = [&](std::uint32_t corner) { return vertices[corner] == m_painted.vertices[corner]; };
		if (std::ranges::all_of(triangle, stays)) continue;
		for (const std::uint32_t corner : triangle) {
			// Takes in the old place as well as the new one, so that what moved away is painted
			// over: from 10 to 20 and then from 15 to 25 gives 10 to 25.
			reach(vertices[corner]);
			reach(m_painted.vertices[corner]);
		}
	}
	return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void Batcher::paint() {
	// After the swap in `end`, this is the new frame.
	const auto& [vertices, indices, batches, pages, background] = m_painted;
	glBindVertexArray(m_layout);
	glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
	glBufferData(GL_ARRAY_BUFFER, vertices.size() * sizeof(Vertex), vertices.data(), GL_STREAM_DRAW);
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * sizeof indices[0], indices.data(), GL_STREAM_DRAW);
	m_screen->target();
	bool intoMask = false;
	for (const Batch& batch : batches) {
		// The target changes between mask and screen, and also when one mask directly follows
		// another, as the second has to start cleared.
		if (batch.state.intoMask != intoMask || batch.clearsMask) {
			intoMask = batch.state.intoMask;
			intoMask ? targetMask(batch.clearsMask) : m_screen->target();
		}
		if (batch.count > 0) draw(batch);
	}
	m_screen->target();
}

void Batcher::draw(const Batch& batch) {
	const Material::Effect effect = batch.state.effect;
	// Drawing into the mask goes before being limited by it, since a texture can't be read
	// reliably while it is drawn into.
	const Shaders::Mask mask = batch.state.intoMask ? Shaders::Mask::Fill
	                           : batch.state.masked ? Shaders::Mask::Inside
	                                                : Shaders::Mask::None;
	const Program& used = program(effect, mask, batch.hasLetters);
	glUseProgram(used.id);
	glUniform2f(used.screen, static_cast<float>(m_screen->width()), static_cast<float>(m_screen->height()));
	glUniform4fv(used.first, 1, batch.state.properties[0].data());
	glUniform4fv(used.second, 1, batch.state.properties[1].data());
	if (mask == Shaders::Mask::Inside) {
		glActiveTexture(GL_TEXTURE1);
		glBindTexture(GL_TEXTURE_2D, m_maskPixels);
	}
	glActiveTexture(GL_TEXTURE0);
	glBindTexture(GL_TEXTURE_2D_ARRAY, m_atlas.texture(batch.state.sheet));
	batch.state.isSolid ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
	// Colours come multiplied by their opacity, so they are added as they are: half opaque white
	// over 0.2 gives 0.5 + 0.5 * 0.2 = 0.6. A shade is multiplied by what lies below it instead:
	// 0.4 at an opacity of 0.8 over 0.5 gives 0.2 + 0.1 = 0.3.
	glBlendFunc(effect == Material::Effect::Shade ? GL_DST_COLOR : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
	// With an index buffer bound, the last argument is an offset into it in bytes, not a pointer.
	glDrawElements(GL_TRIANGLES, static_cast<int>(batch.count), GL_UNSIGNED_INT,
	               reinterpret_cast<void*>(batch.first * sizeof m_painted.indices[0]));
	++m_calls;
}

void Batcher::targetMask(bool clear) {
	if (!m_mask) glGenFramebuffers(1, &m_mask);
	glBindFramebuffer(GL_FRAMEBUFFER, m_mask);
	// Storage made by `glTexStorage2D` keeps its size, so another screen size takes a new texture.
	// It is attached to the framebuffer bound above.
	if (m_maskWidth != m_screen->width() || m_maskHeight != m_screen->height()) {
		m_maskWidth = m_screen->width();
		m_maskHeight = m_screen->height();
		glDeleteTextures(1, &m_maskPixels);
		glGenTextures(1, &m_maskPixels);
		glBindTexture(GL_TEXTURE_2D, m_maskPixels);
		glTexStorage2D(GL_TEXTURE_2D, 1, GL_R8, m_maskWidth, m_maskHeight);
		glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
		glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
		glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_maskPixels, 0);
	}
	if (!clear) return;
	// The scissor from `end` holds here too, so just the part that is being painted gets cleared.
	glClearColor(0, 0, 0, 0);
	glClear(GL_COLOR_BUFFER_BIT);
}

const Batcher::Program& Batcher::program(Material::Effect effect, Shaders::Mask mask, bool letters) {
	// Each effect has six places, for three kinds of mask with and without letters: effect 2, mask
	// 1 and letters give (2 * 3 + 1) * 2 + 1 = 15.
	const std::size_t index = (static_cast<std::size_t>(effect) * 3 + static_cast<std::size_t>(mask)) * 2 + letters;
	if (index >= m_programs.size()) m_programs.resize(index + 1);
	// The list may move when it grows, so the reference returned holds only until the next call.
	Program& program = m_programs[index];
	if (program.id) return program;

	const unsigned corners = compile(GL_VERTEX_SHADER, Shaders::corners());
	const unsigned pixels = compile(GL_FRAGMENT_SHADER, Shaders::pixels(effect, mask, letters));
	program.id = glCreateProgram();
	glAttachShader(program.id, corners);
	glAttachShader(program.id, pixels);
	glLinkProgram(program.id);
	// OpenGL keeps an attached shader until its program is deleted, so this only gives up the
	// name.
	glDeleteShader(corners);
	glDeleteShader(pixels);
	program.screen = glGetUniformLocation(program.id, "screen");
	program.first = glGetUniformLocation(program.id, "first");
	program.second = glGetUniformLocation(program.id, "second");
	glUseProgram(program.id);
	// The texture units that `draw` binds to. A program keeps these values, so setting them once
	// is enough.
	glUniform1i(glGetUniformLocation(program.id, "sheet"), 0);
	glUniform1i(glGetUniformLocation(program.id, "mask"), 1);
	return program;
}
