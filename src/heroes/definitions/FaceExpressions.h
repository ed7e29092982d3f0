#pragma once

#include "engine/draw/Sprite.h"

// Eyes and mouth that go together.
struct FaceExpression {
	std::string id = "default";
	Ref<Sprite> eyes, mouth;

	FIELDS(FaceExpression, id, eyes, mouth)
};

// The faces that a hero can make. The game asks for "default", "happy" and "Sad".
struct FaceExpressions {
	std::vector<FaceExpression> expressions;

	// Null, with a line in the log, for a face that this hero can't make.
	const FaceExpression* getExpression(std::string_view id) const;

	FIELDS(FaceExpressions, expressions)
};
