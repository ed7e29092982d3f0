/*
 * Finds a face by its id, the first if several share it. The pointer leads into the vector, so it
 * holds only until that list changes.
 */
#include "heroes/definitions/FaceExpressions.h"

#include <algorithm>

const FaceExpression* FaceExpressions::getExpression(std::string_view id) const {
	const auto found = std::ranges::find(expressions, id, &FaceExpression::id);
	if (found != expressions.end()) return &*found;
	Log::warning("Expression ", id, " missing on this CatType");
	return nullptr;
}
