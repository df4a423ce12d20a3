// The sprite files that more than one source names. Any other is named where it is used.
#pragma once

namespace quenza {

// Everywhere.
inline constexpr auto kGoodsFile = "spr/Store_Goods.vxspr";
// The paths in this list are relative and must match the files letter by letter, including upper
// and lower case, which some platforms' file systems tell apart. The constants can be renamed
// freely, the strings cannot.
inline constexpr auto kGuideFile = "spr/guide.vxspr";
inline constexpr auto kHeartFile = "spr/heart_01.vxspr";
// Begins with a capital, unlike its neighbours.
inline constexpr auto kLoadingFile = "spr/Loading.vxspr";
inline constexpr auto kLobbyNoticeFile = "spr/lobby_notice.vxspr";
inline constexpr auto kLobbyPopupFile = "spr/lobby_pop.vxspr";
inline constexpr auto kNoticeFile = "spr/pop_notice.vxspr";
inline constexpr auto kRollingDigitsFile = "spr/rolling_num.vxspr";
// The words stand in another order than in the constant, so search for the path itself when
// looking for uses of the file.
inline constexpr auto kTimerBarFile = "spr/Bg_Timer.vxspr";

// The menus.
inline constexpr auto kCardFaceFile = "spr/largeCardBg.vxspr";
inline constexpr auto kCardPackFile = "spr/lobby_cardbuy.vxspr";
inline constexpr auto kCharacterTabFile = "spr/lobby_card_character.vxspr";
inline constexpr auto kComposeEffectFile = "spr/lobby_cardcombi.vxspr";
inline constexpr auto kEnchantEffectFile = "spr/lobby_card_enchant_effect.vxspr";
// The path says clover where the constant says entry fee; both mean this one file.
inline constexpr auto kEntryFeeFile = "spr/lobby_clover.vxspr";
inline constexpr auto kGiftFile = "spr/lobby_gift.vxspr";
inline constexpr auto kHubFile = "spr/lobby_main.vxspr";
inline constexpr auto kLobbyBackgroundFile = "spr/lobby_bg.vxspr";
// Belongs to the menus although its path lacks the lobby prefix that most of this group has.
inline constexpr auto kMatchingFile = "spr/character_matching.vxspr";

// The running game.
inline constexpr auto kAfflictionFile = "spr/GameEffectBlackOut.vxspr";
inline constexpr auto kAlarmFile = "spr/alarm.vxspr";
inline constexpr auto kArrivalMarkFile = "spr/GameEffectArrivalMark.vxspr";
// Differs from the next path only by the ending Num. The two are separate files, so take care not
// to swap them.
inline constexpr auto kBonusDigitsFile = "spr/GameWinBonusgameNum.vxspr";
inline constexpr auto kBonusGameFile = "spr/GameWinBonusgame.vxspr";
inline constexpr auto kCardBuffFile = "spr/cardbuff.vxspr";
inline constexpr auto kChanceCardFile = "spr/GameChanceCard.vxspr";
inline constexpr auto kChanceEffectFile = "spr/GameChanceCardItemEffect.vxspr";
inline constexpr auto kDiceButtonsFile = "spr/GameBtnDice.vxspr";
// "Gage" is how the file itself is spelt, and the path has to follow it.
inline constexpr auto kDiceGaugeFile = "spr/GameDiceGage.vxspr";
inline constexpr auto kDiceNumberFile = "spr/GameEffectDiceNum.vxspr";
// The same goes for "imoticon".
inline constexpr auto kEmoticonFile = "spr/pop_imoticon.vxspr";
inline constexpr auto kEndingFile = "spr/GameEffectEnd.vxspr";
inline constexpr auto kHeldCardFile = "spr/GameChanceCardMe.vxspr";
inline constexpr auto kHudFile = "spr/hud.vxspr";
inline constexpr auto kLandmarkFile = "spr/GameStructLandMark.vxspr";
inline constexpr auto kLuckyEffectFile = "spr/GameEffectLuckyitem.vxspr";
// This file, the next one and kNotesFile share the stem GameEffectFlyMoney and are told apart by
// Num, UI and Ani alone.
inline constexpr auto kMoneyAmountFile = "spr/GameEffectFlyMoneyNum.vxspr";
inline constexpr auto kMoneyLabelFile = "spr/GameEffectFlyMoneyUI.vxspr";
inline constexpr auto kMonopolyFile = "spr/GameEffectMonopoly.vxspr";
inline constexpr auto kNotesFile = "spr/GameEffectFlyMoneyAni.vxspr";
inline constexpr auto kOlympicFile = "spr/GameEffectOlympic.vxspr";
inline constexpr auto kPurchaseFile = "spr/pop_buy_infor.vxspr";
inline constexpr auto kResultFile = "spr/pop_result.vxspr";
inline constexpr auto kSalaryFile = "spr/GameEffectGetSalary.vxspr";
inline constexpr auto kSaleTagFile = "spr/GameWinMustSellEffect.vxspr";
// Grouped by its use in the running game, not by a Game prefix.
inline constexpr auto kSquareSelectionFile = "spr/Block_Select.vxspr";
inline constexpr auto kTollFile = "spr/GameEffectPassMoney.vxspr";
inline constexpr auto kTourFile = "spr/GameEffectWorldTour.vxspr";
inline constexpr auto kTurnMarkFile = "spr/GameCharTurn.vxspr";

}  // namespace quenza
