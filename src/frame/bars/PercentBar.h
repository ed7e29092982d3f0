#pragma once

#include "engine/interface/Label.h"
#include "engine/scene/Object.h"

// A bar of a chart: its height shows a value, which stands over it.
class PercentBar : public Component {
public:
	Ref<Object> getBar() const { return m_bar; }
	void setText(const std::string& value) { m_collectedStat->setText(value); }
	// Whether the chart has any use for it.
	void setVisability(bool visible) { m_visability = visible; }
	void showPercentBar() { m_bar->setActive(m_visability); }
	void hidePercentBar();

private:
	Ref<Object> m_bar;
	Ref<Label> m_collectedStat;
	bool m_visability = true;

	FIELDS(PercentBar, m_bar, m_collectedStat, m_visability)
};
