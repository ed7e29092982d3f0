/*
 * Tests a time against bounds that are themselves excluded: between 1 and 2, exactly 1 or 2
 * doesn't fit.
 */
#include "frame/tweens/SpriteSwitchConfig.h"

bool SpriteSwitchConfig::TimeIsValid(float currentTweenTime) const {
	const bool isLate = currentTweenTime > m_minVal, isEarly = currentTweenTime < m_maxVal;
	switch (m_compareType) {
	case FloatCompareType::BetweenMinAndMaxValue:
		return isLate && isEarly;
	case FloatCompareType::HigherThanMinValue:
		return isLate;
	case FloatCompareType::LowerThanMaxValue:
		return isEarly;
	}
	return false;
}
