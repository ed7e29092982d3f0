#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Image.h"
#include "story/dialog/DialogSpeaker.h"

// Something that a speaker holds and that a script can set in motion.
class DialogSpeakerEquipment : public Component {
public:
	void EquipmentTrigger(const std::string& trigger) { m_animator->setTrigger(trigger); }

	std::string m_id = "equipment_ID";
	Ref<Animator> m_animator;
	std::vector<Ref<Image>> m_images; // dimmed with the speaker

	FIELDS(DialogSpeakerEquipment, m_id, m_animator, m_images)
};

// Shows a speaker: head, body and copies of its equipment, standing on this object's place.
class SpeakerPortrait : public Component {
public:
	// Without a speaker nothing is seen. Equipment that is in motion goes on while the speaker stays the same.
	void show(Ref<DialogSpeaker> speaker, CutsceneLine::SpeakerExpression expression);

	Color color() const { return m_body->color(); }
	void SetColor(Color color);
	Ref<DialogSpeakerEquipment> equipment(const std::string& id) const;

private:
	void equip();

	Ref<Image> m_head, m_body;
	Ref<DialogSpeaker> m_shown;
	std::vector<Ref<DialogSpeakerEquipment>> m_equipment;

	FIELDS(SpeakerPortrait, m_head, m_body)
};

// A portrait outside the dialogs, with one expression, that fetches its speaker itself.
class DialogSpeakerImage : public SpeakerPortrait {
public:
	void LoadSpeaker(const std::string& assetName);

private:
	void started() override;
	void SpeakerLoadedCallback(Ref<DialogSpeaker> speaker) { show(speaker, m_expression); }

	CutsceneLine::CutsceneSpeaker m_speaker = CutsceneLine::CutsceneSpeaker::Lyra;
	CutsceneLine::SpeakerExpression m_expression = CutsceneLine::SpeakerExpression::Neutral;
	bool m_loadAtStartUp = false;

	FIELDS(DialogSpeakerImage, m_speaker, m_expression, m_loadAtStartUp)
};

// A portrait that shows a speaker's first head as soon as it exists.
class LoadSpeakerImage : public SpeakerPortrait {
private:
	void created() override;
	void showFirstHead(Ref<DialogSpeaker> speaker);

	std::string m_speakerId = "DialogSpeaker_Lyra";

	FIELDS(LoadSpeakerImage, m_speakerId)
};
