// The commands that set a square's state.
#include "board/object_block.h"
#include "state/global.h"

namespace quenza {

void CObjectBlock::BLOCK_INIT(int delay, CStateMachine* sender) {
  // defer is handed this method's own pointer, the delay and the sender. While it answers true,
  // the command ends here and the state stays as it was.
  if (defer(Command::BlockInit, &CObjectBlock::BLOCK_INIT, delay, sender)) return;
  changeState(SquareState::Initialising);
}

void CObjectBlock::BLOCK_IDLE(int delay, CStateMachine* sender) {
  if (defer(Command::BlockIdle, &CObjectBlock::BLOCK_IDLE, delay, sender)) return;
  changeState(SquareState::Idle);
}

void CObjectBlock::BLOCK_SELECT_OLYMPIC(int delay, CStateMachine* sender) {
  if (defer(Command::BlockSelectOlympic, &CObjectBlock::BLOCK_SELECT_OLYMPIC, delay, sender)) return;
  changeState(SquareState::OlympicPick);
}

void CObjectBlock::BLOCK_SELECT_FREE_BUILD(int delay, CStateMachine* sender) {
  if (defer(Command::BlockSelectFreeBuild, &CObjectBlock::BLOCK_SELECT_FREE_BUILD, delay, sender)) return;
  changeState(SquareState::FreeBuildPick);
}

void CObjectBlock::BLOCK_DONT_TOUCH_ME(int delay, CStateMachine* sender) {
  if (defer(Command::BlockDontTouchMe, &CObjectBlock::BLOCK_DONT_TOUCH_ME, delay, sender)) return;
  changeState(SquareState::Dimmed);
}

// The three card commands differ in the state they pass on. The seat and the card go through defer
// as well, so that a put-off command still has them.
void CObjectBlock::BLOCK_SELECT_CHANCECARD_ATTACK(int delay, CStateMachine* sender, int attackerServerSeat, int card) {
  if (defer(Command::BlockSelectChancecardAttack, &CObjectBlock::BLOCK_SELECT_CHANCECARD_ATTACK, delay, sender,
            attackerServerSeat, card))
    return;
  // Reached once defer answers false, so a command that is put off leaves the fields of the
  // current pick alone.
  beginCardPick(SquareState::AttackPick, attackerServerSeat, card);
}

void CObjectBlock::BLOCK_SELECT_CHANCECARD_TRANSFERCITY(int delay, CStateMachine* sender, int attackerServerSeat,
                                                        int card) {
  if (defer(Command::BlockSelectChancecardTransfercity, &CObjectBlock::BLOCK_SELECT_CHANCECARD_TRANSFERCITY, delay,
            sender, attackerServerSeat, card))
    return;
  beginCardPick(SquareState::TransferPick, attackerServerSeat, card);
}

void CObjectBlock::BLOCK_SELECT_CHANCECARD_CHANGECITY(int delay, CStateMachine* sender, int attackerServerSeat,
                                                      int card) {
  if (defer(Command::BlockSelectChancecardChangecity, &CObjectBlock::BLOCK_SELECT_CHANCECARD_CHANGECITY, delay, sender,
            attackerServerSeat, card))
    return;
  beginCardPick(SquareState::ExchangeOwnPick, attackerServerSeat, card);
}

// Stores who attacks and with which card, then enters the pick state that the calling command
// chose.
void CObjectBlock::beginCardPick(SquareState state, int attackerServerSeat, int card) {
  m_AttackerSvrPNum = attackerServerSeat;
  m_AttackGKNum = card;
  // Taken from the local user, not from attackerServerSeat, so the two fields can name different
  // players.
  m_AttackUserNum = myUser().userNumber;
  // Cleared so that a flag set during an earlier pick does not carry over.
  m_AttackFlag = false;
  // Comes last, so that whatever the change of state sets off finds the data of this pick and not
  // of the one before.
  changeState(state);
}

}  // namespace quenza
