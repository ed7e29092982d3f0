#pragma once

#include "engine/interface/Image.h"

class QuestType;

// A picture of the place that a quest leads to.
class QuestPlace : public Image {
public:
	void show(const QuestType& quest);

	FIELDS(QuestPlace)
};
