#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// What waits for the player at a point of a bar.
struct ProgressMarkInfo {
	float markProgress = 0; // from 0 to 1, where the last and largest one stands
	Ref<Sprite> markIcon;
	std::string markString;
	Action<> preview; // shows more of it, where there is more to see
};

// A mark at that point.
class ProgressMark : public Component {
public:
	virtual void InitMark(const ProgressMarkInfo& info);
	virtual void SetClaimed(bool /*set*/) {}

	void SetProgress(float progress);
	// Grey until the bar has come so far, or unless the player may have it anyway.
	void ShowReached(float progress, bool available);

protected:
	Ref<Image> markImage;
	Ref<Label> markText; // may be unset

private:
	void SetAsFinalMark();

	Ref<Object> finalMarkTransform; // where the last one's picture stands, and how large
	Ref<Object> barLine;
	float m_progress = 0;

	FIELDS(ProgressMark, markImage, markText, finalMarkTransform, barLine)
};
