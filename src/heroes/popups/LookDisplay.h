#pragma once

#include "engine/interface/Label.h"
#include "hall/showcase/CatBoxCatGenerator.h"

// A hero in one of its looks, above a caption that says which: its number, or the mark of its season.
class LookDisplay : public CatBoxCatGenerator {
public:
	// Takes the place of the hero before. Faded is what the player doesn't have yet.
	void show(const CatType& type, const std::string& spritePackId, bool isFaded);
	void showCaption(bool shown) { m_caption->setActive(shown); }

private:
	void describe(const CatType& type, Ref<CatOutfit> look);

	Ref<Material> m_fadeMaterial;
	Ref<Object> m_caption;
	Ref<Label> m_rankText;
	Ref<Image> m_outfitEventMarker;

	FIELDS(LookDisplay, m_fadeMaterial, m_caption, m_rankText, m_outfitEventMarker)
};
