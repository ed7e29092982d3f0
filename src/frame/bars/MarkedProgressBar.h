#pragma once

#include "frame/bars/ProgressBar.h"
#include "frame/bars/ProgressMark.h"

// A bar with marks for what waits along the way: one row of them, or two, where the second is for those who have bought
// it.
class MarkedProgressBar : public ProgressBar {
public:
	using Marks = std::vector<Ref<ProgressMark>>;

	void SetMarksAndObjects(const std::vector<ProgressMarkInfo>& markInfos,
	                        const std::vector<ProgressMarkInfo>& premiumMarkInfos = {});
	// Moves the marks of the first row.
	void SetMarks(const std::vector<float>& progressPoints);
	const Marks& progressMarks() const { return m_progressMarks; }
	const Marks& premiumProgressMarks() const { return m_premiumProgressMarks; }

	void UpdateBar(float progress, const std::string& text) override;
	void UpdateBar(float current, float max, bool available) override;
	void UpdatePremiumMarkers(float current, float max, bool available);

private:
	void Rebuild(Marks& marks, Ref<ProgressMark> prefab, const std::vector<ProgressMarkInfo>& infos);

	Ref<ProgressMark> markPrefab, premiumMarkPrefab;
	Ref<Object> markParent; // as long as the bar
	Marks m_progressMarks, m_premiumProgressMarks;

	FIELDS(MarkedProgressBar, markPrefab, premiumMarkPrefab, markParent)
};
