/*
 * Draws a frame by passing the sorted graphics to the batcher once for each camera. The first pass
 * also finds out which sprites aren't painted yet. Then the frame is either given up, leaving the
 * last picture, or completed after waiting for its small sprites, with a second pass to pick them
 * up. Only a completed frame reaches the batcher's end().
 */
#include "engine/draw/Renderer.h"

#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Screen.h"
#include "engine/draw/ScreenTint.h"
#include "engine/draw/SpriteMask.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"

void Renderer::draw() {
	m_order.collect();
	const std::vector<Ref<Camera>> cameras = Camera::all();
	const auto drawAll = [&] {
		// Wrapped each hour, as a float would lose fine steps of time in a long session.
		m_batcher.begin(m_screen, static_cast<float>(std::fmod(Time::now(), 3600)));
		for (const Ref<Camera>& camera : cameras) {
			m_batcher.setView(camera->view());
			// The first camera's background is handed to end() instead.
			if (camera != cameras[0]) m_batcher.area({}, camera->sight(), camera->backgroundColor());
			draw(*camera);
		}
	};
	drawAll();
	if (staysAsItWas(Painter::missing())) return;
	if (Painter::finish()) drawAll();
	m_batcher.end(cameras.empty() ? Color::black : cameras[0]->backgroundColor());
}

// When a window brings much that is new, the last picture stays for a few frames, so that none takes long. Once it
// stays, it does until all is there.
bool Renderer::staysAsItWas(int missingSprites) {
	constexpr int longest = 5;
	const bool isStill = m_framesHeld > 0;
	// The limits tighten once a picture is held: 6 missing sprites start it, and then even 1
	// prolongs it. When nothing was held, 2 don't start it, and the frame waits for them instead.
	// After 5 held frames the next is drawn regardless.
	const int fewSprites = isStill ? 0 : 3, fewPixels = isStill ? 50'000 : 300'000;
	const bool isMuchNew = missingSprites > fewSprites || m_batcher.atlas().newPixels() > fewPixels;
	const bool isHeld = isMuchNew && m_framesHeld < longest && !Painter::waits();
	m_framesHeld = isHeld ? m_framesHeld + 1 : 0;
	return isHeld;
}

void Renderer::draw(Camera& camera) {
	static Material glass(Material::Effect::Shade);
	// A mask made under another camera's view doesn't fit this one.
	m_hasMask = false;
	for (const DrawOrder::Entry& entry : m_order.entries())
		if (camera.shows(entry.graphic->object()->layer())) draw(entry);

	// Undoes what the last graphic left, for the tint as well as for the next camera's background.
	m_batcher.setClip(nullptr);
	m_batcher.setMasked(false);
	m_batcher.setOpacity(1);
	const Ref<ScreenTint> tint = camera.find<ScreenTint>();
	m_batcher.setMaterial(glass);
	if (tint && tint->isLive()) m_batcher.area({}, camera.sight(), tint->color());
	m_batcher.setMaterial({});
}

void Renderer::draw(const DrawOrder::Entry& entry) {
	Graphic& graphic = *entry.graphic;
	if (entry.clip) {
		constexpr float overhang = 0.5f; // of texts that don't fit
		const Rect bounds = graphic.bounds();
		// Skipped before a mask is made, so that graphics scrolled out of their clip cost none.
		if (!entry.clip->isNear(Rect::around(bounds.centre(), bounds.size() + Vec2{overhang, overhang}))) return;
	}
	// Has to come before the settings below, since making a mask changes clip, opacity and
	// material.
	if (graphic.isMasked()) makeMask(entry.layer);
	m_batcher.setMasked(graphic.isMasked());
	m_batcher.setClip(entry.clip);
	m_batcher.setOpacity(entry.opacity);
	m_batcher.setMaterial(graphic.material());
	try {
		graphic.draw(m_batcher);
	} catch (const std::exception& problem) {
		Log::error(graphic.described(), " failed when drawn: ", problem.what());
	}
}

void Renderer::makeMask(SortingLayer layer) {
	std::vector<const SpriteMask*> wanted;
	for (const DrawOrder::Mask& mask : m_order.masks())
		if (mask.mask->worksOn(layer)) wanted.push_back(mask.mask);
	// Neighbours in the order with the same masks share one. The flag is needed besides the list,
	// because an empty list would otherwise pass for a mask already made.
	if (m_hasMask && wanted == m_mask) return;

	m_batcher.setMaterial({});
	m_batcher.setOpacity(1);
	m_batcher.beginMask();
	for (const DrawOrder::Mask& mask : m_order.masks()) {
		if (!mask.mask->worksOn(layer)) continue;
		m_batcher.setClip(mask.clip);
		mask.mask->draw(m_batcher);
	}
	m_batcher.endMask();
	m_mask = std::move(wanted);
	m_hasMask = true;
}
