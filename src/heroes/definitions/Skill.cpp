/*
 * Looks up a skill's title under a key made from its id.
 */
#include "heroes/definitions/Skill.h"

#include "core/texts/ReadXML.h"

LISTED(Skill)

const std::string& Skill::title() const { return ReadXML::getString(ReadXML::Resources, "skill_" + id); }
