#include "pack/CastBook.h"

#include "engine/base/Text.h"
#include "story/dialog/DialogSpeaker.h"

namespace {
std::vector<float> sizeOf(const Extent& extent) { return {extent.right - extent.left, extent.bottom - extent.top}; }

// Where a part's pivot lies, with y upwards as in templates.
std::vector<float> pivotPlaceOf(const SpeakerLook::Part& part) {
	const std::vector<float> size = sizeOf(part.extent);
	return {part.extent.left + part.sprite.pivotX * size[0], -part.extent.bottom + part.sprite.pivotY * size[1]};
}
} // namespace

CastBook::CastBook(const Source& table, const SpeakerArtist& artist) {
	for (const auto& [name, key, lines] : table.member("cast").members()) {
		const auto speaker = enumValue<CutsceneLine::CutsceneSpeaker>(name);
		if (!speaker) key.fail(joined("CutsceneLine.h knows no speaker \"", name, "\""));
		YAML::Node fields(YAML::NodeType::Map);
		const YAML::Node faces = table.member("faces").node();
		try {
			if (lines.isMap()) {
				fields = addLook(name, lines, artist.draw(lines.node(), faces));
				fields["m_title"] = "Cutscene/speaker_" + name;
				if (lines.member("looks").node().IsDefined()) addHeroLooks(fields, name, lines, faces, artist);
			}
		} catch (const std::runtime_error& error) {
			key.fail(error.what());
		}
		addRecord(DialogSpeaker::assetName(*speaker), key, fields);
	}
}

void CastBook::addRecord(const std::string& name, const Source& key, const YAML::Node& fields) {
	m_records.push_back({"DialogSpeaker", "art/story/" + name, {key.place().file, fields}, key.place()});
}

void CastBook::addHeroLooks(YAML::Node& fields, const std::string& speaker, const Source& lines,
                            const YAML::Node& faces, const SpeakerArtist& artist) {
	const std::string hero = lines.member("hero").text();
	fields["m_hero"] = hero;
	for (const Source& look : lines.member("looks").items()) {
		const std::string packId = joined(hero, '_', look.text());
		const std::string name = joined(speaker, '_', look.text()), asset = "DialogSpeaker_" + name;
		YAML::Node dressed = addLook(name, lines, artist.draw(lines.node(), faces, look.text()));
		dressed["m_title"] = "Cutscene/speaker_" + speaker;
		addRecord(asset, look, dressed);
		YAML::Node entry;
		entry["m_outfit"] = packId;
		entry["m_speaker"] = asset;
		fields["m_looks"].push_back(entry);
	}
}

YAML::Node CastBook::addLook(const std::string& speaker, const Source& lines, const SpeakerLook& look) {
	YAML::Node fields;
	fields["bodySprite"] = addPicture(speaker, lines, look.body);
	fields["bodySize"] = sizeOf(look.body.extent);
	fields["bodyPosition"] = pivotPlaceOf(look.body);
	fields["headSize"] = sizeOf(look.heads.front().extent);
	fields["headPosition"] = pivotPlaceOf(look.heads.front());
	for (const SpeakerLook::Part& head : look.heads) {
		fields["headExpressions"].push_back(std::map<std::string, std::string>{
		    {"expression", head.sprite.name}, {"headSprite", addPicture(speaker, lines, head)}});
	}
	if (look.equipment) fields["speakerEquipment"].push_back(addEquipment(speaker, lines, *look.equipment));
	return fields;
}

std::string CastBook::addEquipment(const std::string& speaker, const Source& lines, const SpeakerLook::Part& paw) {
	YAML::Node object;
	object["use"] = "SpeakerEquipment";
	object["id"] = lines.member("equipment").text();
	object["at"] = pivotPlaceOf(paw);
	object["Paw"]["size"] = sizeOf(paw.extent);
	object["Paw"]["pivot"] = std::vector{paw.sprite.pivotX, paw.sprite.pivotY};
	object["Paw"]["Image"]["m_sprite"] = addPicture(speaker, lines, paw);
	const std::string path = joined("art/story/", speaker, "-equipment");
	m_gear.emplace_back(path, Source(lines.place().file, object));
	return path;
}

std::string CastBook::addPicture(const std::string& speaker, const Source& lines, const SpeakerLook::Part& part) {
	const std::string path = joined("art/story/", speaker, "-", part.sprite.name);
	m_pictures.push_back({path, part.sprite, lines.place()});
	return path;
}
