#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/draw/SpriteRenderer.h"

// A piece of gear, such as a hat or a sparkling wand. Whoever wears it sorts, dyes and masks all its sprites and
// particles through this.
class SpriteRendererHolder : public Component {
public:
	// Each part is drawn at this order plus the one that it has in its template.
	void setDepth(int depth);
	void setLayer(SortingLayer layer);
	void setMasked(bool masked);
	// Particles keep their own.
	void setMaterial(Ref<Material> material);
	void StopParticleSystems();
	void PlayAllTweens();

	// The renderers on its object and below, found when it is made.
	std::vector<Ref<SpriteRenderer>> m_spriteRenderers;
	std::vector<Ref<ParticleSystem>> m_particles;

private:
	void created() override;
	void started() override { PlayAllTweens(); }

	int m_depth = 0;

	FIELDS(SpriteRendererHolder, m_depth)
};
