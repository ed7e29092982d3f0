#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"

// Shows its object only between two dates, and not before the first lessons are over.
class TimedButton : public Component {
public:
	DateTime m_startDate, m_endDate; // without dates it is never shown

private:
	void started() override;
	void checkButton();

	FIELDS(TimedButton, m_startDate, m_endDate)
};
