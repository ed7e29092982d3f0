#pragma once

#include "engine/interface/Label.h"

// Where typing goes in the label on the same object, and what is selected there.
class Caret : public RectGraphic {
public:
	Caret() : RectGraphic(false) {}

	// Between which characters; when both are the same, nothing is selected.
	void show(int from, int to);
	void hide() { m_isShown = false; }
	void draw(Batcher& batcher) override;

private:
	int m_from = 0, m_to = 0;
	bool m_isShown = false;
	double m_since = 0; // when it came there

	FIELDS(Caret)
};
