#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "hall/alchemy/Formula.h"

class ErrorTooltip;
class RowList;
class SecondTap;

// The heroes of one kind that a formula takes, and those that the player has chosen.
class AlchemyCatSelectPopupCard : public Component {
public:
	void init(const FormulaMaterial& line);
	void setChosen(const std::vector<int>& heroIds);

	const FormulaMaterial& line() const { return m_mat; }
	const std::vector<int>& getIds() const { return m_ids; }
	bool gotMats() const { return std::ssize(m_ids) == m_mat.amount; }

private:
	Ref<Image> m_portrait;
	Ref<Label> m_nameText, m_amountText, m_levelText;
	Ref<Object> m_levelFrame, m_openMark, m_doneMark;

	FormulaMaterial m_mat;
	std::vector<int> m_ids;
	Ref<RunningTask> m_portraitLoading;

	FIELDS(AlchemyCatSelectPopupCard, m_portrait, m_nameText, m_amountText, m_levelText, m_levelFrame, m_openMark,
	       m_doneMark)
};

// Has the player choose the heroes that a formula takes, and confirm with a second tap that they shall go.
class AlchemyCatSelectPopup : public Window {
public:
	using Window::Show;
	// The callback hears of all chosen heroes, and pays with them. Closing the window costs nothing.
	void Show(const Formula& formula, Action<std::vector<int>> craftCallback);
	void Craft();

private:
	void showCatsPopup(std::size_t cardIndex);
	void showCraftButton();
	bool isComplete() const;
	std::vector<int> chosenHeroes() const;

	Ref<RowList> m_buttonParent;
	Ref<Button> m_craftButton;
	Ref<ErrorTooltip> m_errorTooltip;
	Ref<SecondTap> m_secondTap;

	Action<std::vector<int>> m_craftCallback;

	FIELDS(AlchemyCatSelectPopup, m_buttonParent, m_craftButton, m_errorTooltip, m_secondTap)
	OPERATIONS(AlchemyCatSelectPopup, Craft)
};
