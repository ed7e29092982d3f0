/*
 * Looks up a trait's title; the id "default" asks for "trait_default_name".
 */
#include "heroes/definitions/Trait.h"

#include "core/texts/ReadXML.h"

LISTED(Trait)

const std::string& Trait::title() const { return ReadXML::getString(ReadXML::Resources, "trait_" + id + "_name"); }
