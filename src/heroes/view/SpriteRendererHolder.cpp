#include "heroes/view/SpriteRendererHolder.h"

#include "frame/tweens/Tween.h"

LISTED(SpriteRendererHolder)

void SpriteRendererHolder::created() {
	m_spriteRenderers = object()->findAllBelow<SpriteRenderer>();
	m_particles = object()->findAllBelow<ParticleSystem>();
}

void SpriteRendererHolder::setDepth(int depth) {
	const int rise = depth - std::exchange(m_depth, depth);
	for (const auto& part : object()->findAllBelow<Graphic>()) part->setOrder(part->order() + rise);
}

void SpriteRendererHolder::setLayer(SortingLayer layer) {
	for (const auto& part : object()->findAllBelow<Graphic>()) part->setSortingLayer(layer);
}

void SpriteRendererHolder::setMasked(bool masked) {
	for (const auto& part : object()->findAllBelow<Graphic>()) part->setMasked(masked);
}

void SpriteRendererHolder::setMaterial(Ref<Material> material) {
	for (const auto& sprite : object()->findAllBelow<SpriteRenderer>()) sprite->setMaterial(material);
}

void SpriteRendererHolder::StopParticleSystems() {
	for (const auto& particles : object()->findAllBelow<ParticleSystem>()) particles->setEnabled(false);
}

void SpriteRendererHolder::PlayAllTweens() {
	for (const auto& tween : object()->findAllBelow<Tween>()) tween->Play();
}
