/*
 * Places a mark along its bar by moving its horizontal anchors to its progress, and greys its
 * picture until it is reached.
 */
#include "frame/bars/ProgressMark.h"

#include "frame/display/SpriteManager.h"

LISTED(ProgressMark)

void ProgressMark::InitMark(const ProgressMarkInfo& info) {
	markImage->setSprite(info.markIcon);
	if (markText) markText->setText(info.markString);
	SetProgress(info.markProgress);
}

void ProgressMark::SetProgress(float progress) {
	m_progress = progress;
	object()->setAnchors({progress, object()->anchorMin().y}, {progress, object()->anchorMax().y});
	// The line's active state also records that the final look is still to be given; without this
	// check a second call would enlarge the text by another 5.
	if (progress >= 1 && barLine->active()) SetAsFinalMark();
}

void ProgressMark::SetAsFinalMark() {
	barLine->setActive(false);
	markImage->object()->setLocalPosition(finalMarkTransform->localPosition());
	markImage->object()->setSize(finalMarkTransform->size());
	if (markText) markText->setFontSize(markText->fontSize() + 5);
}

void ProgressMark::ShowReached(float progress, bool available) {
	markImage->setMaterial(SpriteManager::instance().greyUnless(available || progress >= m_progress));
}
