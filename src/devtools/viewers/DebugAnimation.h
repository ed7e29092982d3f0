#pragma once

#include "devtools/viewers/DebugCatGenerator.h"
#include "engine/interface/Label.h"

// A row of sample heroes, of which one is selected and told how to move.
class DebugAnimation : public Component {
public:
	// Round and round.
	void ChangeCat(bool up);
	// Makes the selected one anew, standing.
	void setCat() { m_cats.at(m_selectedCat)->setCat(); }
	void StartWalk() { m_cats.at(m_selectedCat)->StartWalk(); }
	void StartRun() { m_cats.at(m_selectedCat)->StartRun(); }
	void StartDrag() { m_cats.at(m_selectedCat)->StartDrag(); }

private:
	void started() override { showSelection(); }
	void showSelection();

	std::vector<Ref<DebugCatGenerator>> m_cats;
	Ref<Label> m_indexText;
	Ref<Object> m_marker; // stands where the selected one does

	std::size_t m_selectedCat = 0;

	FIELDS(DebugAnimation, m_cats, m_indexText, m_marker)
	OPERATIONS(DebugAnimation, ChangeCat, setCat, StartWalk, StartRun, StartDrag)
};
