/*
 * Lets RectTween drive the anchored position; flipped, 2 seconds with a modifier of 0.5 take 1.
 */
#include "frame/tweens/AnchoredMoveTween.h"

LISTED(AnchoredMoveTween)

Vec2 AnchoredMoveTween::Current() const { return object()->anchoredPosition(); }
void AnchoredMoveTween::Apply(Vec2 position) { object()->setAnchoredPosition(position); }
float AnchoredMoveTween::Duration() const { return m_duration * (m_flipMinMax ? m_flipDurationModifier : 1); }
