/*
 * Builds a fresh figure of the authored type and switches its movement by the animator's bools.
 */
#include "devtools/viewers/DebugCatGenerator.h"

#include "engine/interface/Label.h"
#include "heroes/definitions/CatType.h"
#include "heroes/view/Cat.h"

LISTED(DebugCatGenerator)

void DebugCatGenerator::setCat() {
	if (m_cat) destroy(m_cat->object());
	m_cat = Cat::InstantiateCatPrefab(m_catType);
	m_cat->m_overrideLayer = SortingLayer::UICat;
	m_cat->catName->setEnabled(false);
	m_cat->setCatParent(object());
	m_cat->setState(CatState::Standing);
	m_cat->setCat(m_catType);
}

void DebugCatGenerator::move(std::string_view way) {
	// All three are set each time, so the movement before is switched off.
	for (const char* name : {"Walking", "Run", "Drag"}) m_cat->currentState->animator->setBool(name, name == way);
}
