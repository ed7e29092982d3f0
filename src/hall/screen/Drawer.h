#pragma once

#include "engine/draw/Visual.h"
#include "engine/scene/Object.h"
#include "frame/sound/Sound.h"

class CountdownLabel;
class OfferButton;

// Holds buttons that would crowd the main screen. A button beside it, its handle, unfolds it; a press anywhere else or
// a new window folds it again. The handle is there while anything lies in the drawer. It bears the marks that things
// in there bear, and counts down while one of them is in its last day.
class Drawer : public Visual {
public:
	bool needsRect() const override { return true; }

	void Switch();
	void Unfold();
	void Fold();
	bool isOpen() const { return m_isOpen; }
	Ref<Object> handle() const { return m_handle; }

	// It grows out of its pivot.
	void surround(Surroundings& surroundings) override;

private:
	void started() override;
	void update() override;
	void disabled() override;
	void close();
	void refresh();
	void markHandle();
	std::vector<Ref<Object>> buttons() const;
	std::vector<Ref<OfferButton>> offers() const;
	void countDown();
	bool isPressedElsewhere() const;

	Ref<Object> m_handle;
	Ref<Object> m_name; // the words under the handle, in whose place
	Ref<CountdownLabel> m_lastHours;
	Ref<Sound> m_closeSound; // where neither the handle nor a new window is heard

	bool m_isOpen = false;
	float m_unfolded = 0; // as far as can be seen, from 0 to 1

	FIELDS(Drawer, m_handle, m_name, m_lastHours, m_closeSound)
	OPERATIONS(Drawer, Switch)
};
