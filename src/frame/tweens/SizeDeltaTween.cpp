/*
 * Lets RectTween drive the size delta; unflipped, 2 seconds with a modifier of 0.5 take 1.
 */
#include "frame/tweens/SizeDeltaTween.h"

LISTED(SizeDeltaTween)

Vec2 SizeDeltaTween::Current() const { return object()->sizeDelta(); }
void SizeDeltaTween::Apply(Vec2 size) { object()->setSizeDelta(size); }
float SizeDeltaTween::Duration() const { return m_duration * (m_flipMinMax ? 1 : m_flipDurationModifier); }
