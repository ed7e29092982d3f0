/*
 * Builds up to two rows of marks along a progress bar and tells them how far the progress has
 * come. SetMarksAndObjects has to run before SetMarks, which needs an existing mark for each
 * point. Both forms of UpdateBar reach only the first row, so the second needs its own call of
 * UpdatePremiumMarkers.
 */
#include "frame/bars/MarkedProgressBar.h"

LISTED(MarkedProgressBar)

void MarkedProgressBar::SetMarksAndObjects(const std::vector<ProgressMarkInfo>& markInfos,
                                           const std::vector<ProgressMarkInfo>& premiumMarkInfos) {
	Rebuild(m_progressMarks, markPrefab, markInfos);
	Rebuild(m_premiumProgressMarks, premiumMarkPrefab, premiumMarkInfos);
}

void MarkedProgressBar::Rebuild(Marks& marks, Ref<ProgressMark> prefab, const std::vector<ProgressMarkInfo>& infos) {
	// The old objects go before the new ones are made, so the two sets never share markParent.
	for (const Ref<ProgressMark>& mark : marks) ::destroyNow(mark->object());
	marks.clear();
	for (const ProgressMarkInfo& info : infos) {
		marks.push_back(copy(prefab, markParent));
		marks.back()->InitMark(info);
	}
}

void MarkedProgressBar::SetMarks(const std::vector<float>& progressPoints) {
	// With fewer points than marks, the remaining marks stay where they are.
	for (std::size_t i = 0; i < progressPoints.size(); ++i) m_progressMarks.at(i)->SetProgress(progressPoints[i]);
}

void MarkedProgressBar::UpdateBar(float progress, const std::string& text) {
	ProgressBar::UpdateBar(progress, text);
	for (const Ref<ProgressMark>& mark : m_progressMarks) mark->ShowReached(progress, false);
}

void MarkedProgressBar::UpdateBar(float current, float max, bool available) {
	ProgressBar::UpdateBar(current, max, available);
	for (const Ref<ProgressMark>& mark : m_progressMarks) mark->ShowReached(share(current, max), available);
}

void MarkedProgressBar::UpdatePremiumMarkers(float current, float max, bool available) {
	for (const Ref<ProgressMark>& mark : m_premiumProgressMarks) mark->ShowReached(share(current, max), available);
}
