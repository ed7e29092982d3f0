/*
 * Describes a sprite and the state of an object for a span of time, as data that
 * TweenSpriteSwitcher searches in order.
 */
#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

class Sprite;

ENUM(FloatCompareType, BetweenMinAndMaxValue, HigherThanMinValue, LowerThanMaxValue)

// What to show during a part of a tween's time.
struct SpriteSwitchConfig {
	bool TimeIsValid(float currentTweenTime) const;

	Ref<Sprite> m_sprite;
	// May be null, and then only the sprite changes.
	Ref<Object> m_gameObject;
	bool m_gameObjectActiveState = false;
	FloatCompareType m_compareType = FloatCompareType::BetweenMinAndMaxValue;
	// m_compareType decides whether one or both of them count.
	float m_minVal = 0, m_maxVal = 0; // seconds

	FIELDS(SpriteSwitchConfig, m_sprite, m_gameObject, m_gameObjectActiveState, m_compareType, m_minVal, m_maxVal)
};
