/*
 * Translates server result codes by two independent routes: a table search that gives the text for
 * a code, and a switch that picks out the codes that turn down a room. Neither keeps state, and
 * the returned views point at string literals, so they stay valid for the whole run.
 */
#include "rules/result_code_text.h"

#include <utility>

namespace quenza {
namespace {

constexpr std::string_view kUnknownResult = "Result error";

// The ids follow no formula, as 15 gives s2147 and 16 gives s2146, so each code needs its own
// entry. Codes may have gaps: 5 is absent and ends in kUnknownResult.
constexpr std::pair<int, std::string_view> kResultTexts[] = {
    {0, "s1770"},    {1, "s1771"},     {2, "s1772"},   {3, "s1773"},   {4, "s1774"},   {6, "s1775"},    {7, "s1776"},
    {8, "s1777"},    {9, "s1778"},     {13, "s1779"},  {15, "s2147"},  {16, "s2146"},  {17, "s1780"},   {18, "s1781"},
    {20, "s1782"},   {21, "s1783"},    {22, "s1784"},  {23, "s1785"},  {24, "s1786"},  {25, "s1787"},   {26, "s1788"},
    {27, "s1789"},   {28, "s1790"},    {29, "s1791"},  {30, "s1792"},  {32, "s1793"},  {33, "s1794"},   {34, "s1795"},
    {36, "s1796"},   {39, "s1797"},    {40, "s1798"},  {41, "s1980"},  {42, "s2014"},  {43, "s2161"},   {45, "s1799"},
    {46, "s1800"},   {47, "s1801"},    {48, "s1802"},  {49, "s1803"},  {50, "s1804"},  {54, "s1805"},   {55, "s1806"},
    {56, "s1807"},   {57, "s1808"},    {58, "s1809"},  {69, "s1810"},  {70, "s1811"},  {71, "s1924"},   {72, "s1925"},
    {73, "s1926"},   {74, "s1812"},    {77, "s1813"},  {78, "s1814"},  {79, "s1815"},  {80, "s1816"},   {81, "s1817"},
    {82, "s1818"},   {83, "s1819"},    {84, "s1921"},  {85, "s1922"},  {86, "s1923"},  {89, "s1820"},   {90, "s3321"},
    {91, "s1821"},   {92, "s1822"},    {93, "s1823"},  {94, "s1824"},  {95, "s1825"},  {96, "s1826"},   {97, "s1827"},
    {98, "s1828"},   {99, "s1920"},    {102, "s2682"}, {103, "s2683"}, {108, "s3351"}, {110, "sc3008"}, {111, "sc3009"},
    {112, "sc3010"}, {1000, "sc3000"},
};

}  // namespace

std::string_view resultCodeTextId(int code) {
  for (const auto& [known, textId] : kResultTexts) {
    if (known == code) return textId;
  }
  return kUnknownResult;
}

// A code added to ResultCode counts as no refusal until it is listed here.
bool refusesARoom(ResultCode code) {
  switch (code) {
    case ResultCode::RoomNotCreated:
    case ResultCode::ChannelUnavailable:
    case ResultCode::ChannelFull:
    case ResultCode::AlreadyInRoom:
    case ResultCode::RoomUnavailable:
    case ResultCode::MatchedRoomGone:
    case ResultCode::ChannelMoveFailed: return true;
    default: return false;
  }
}

}  // namespace quenza
