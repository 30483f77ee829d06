# Leads to the screen on which the player gives his name, so nobody calls him by it yet.

story Tutorial_0001_01_00_00  支配人の名前
summary はじめての舞台を終え、アカネは支配人の名前をたずねる。

@scene 楽屋
@music 20
@enter アカネ left
@enter アオイ right
アカネ (smile): 初日、大成功！ポスターを作らなくちゃ！
アオイ: 出演、アカネ、アオイ。支配人……。
@effect アオイ はてな
アオイ (worried): そういえば、まだお名前をうかがっていませんでした。
アカネ (wow): えっ。「支配人さん」って、名前じゃないの？
アカネ (smile): じゃあ、教えて！ポスターのいちばん上に、何て書けばいい？

story Tutorial_0001_03_00_00  にぎやかな楽屋
summary フィルムの光から新しいピノたちが現れ、楽屋は急ににぎやかになる。

@scene 楽屋
@music 20
@enter アカネ left
@enter アオイ right
アカネ (wow): わあ、楽屋がいっぱい！足のふみ場もないよ！
アオイ: フィルムの光が、新しいピノたちを連れてきたのですね。
@effect アカネ きらきら
アカネ (smile): これだけいれば、どんなお芝居だってできちゃう！
アオイ (worried): でも、全員は舞台に立てません。配役を決めませんと。
アカネ (wow): はいはい！主役はわたし！……だよね？
アオイ (smile): それを決めるのが、支配人のお仕事です。さあ、まいりましょう。

story Tutorial_0001_02_00_00  ポスターの名前
summary 名前の入ったポスターができあがる。足りないのは、役者だ。

@scene 楽屋
@music 20
@enter アカネ left smile
@enter ゲンゾウ right
@effect アカネ きらきら
アカネ (smile): [u]さん。うん、いい名前！ポスターが急に本物らしくなった！
ゲンゾウ (worried): 名前はけっこうじゃが、その下が真っ白じゃぞ。役者が足りん。
アカネ (worried): ほかのピノたちは、ほとんど、あの夜から眠ったままなんだよね。
ゲンゾウ: 舞台で呼んでみなされ。その鍵の音なら、きっと届く。
アカネ (smile): 行こう、[u]さん。だれが来てくれるかな！

# Before the practice guild battle.

story Tutorial_0002_01_00_00  アストロへの招待状
summary 楽屋に星の形の招待状が届く。クラブどうしの大舞台、アストロの練習試合へ。

@scene 楽屋
@music 20
@enter アカネ left
@enter アオイ right
アカネ (wow): [u]さん、たいへん！星の形の招待状が届いたよ！
@leave all
(letter): アストロ練習試合のご案内/[g]　さま
@enter アカネ left wow
@enter アオイ right
アオイ: 「アストロ」の練習試合ですね。ふたつのクラブが、スタジアムで競い合うのです。
@effect アカネ はてな
アカネ (worried): クラブって、支配人がいっぱい集まるってこと？
アオイ (smile): はい。十人の支配人がピノを連れて、力を合わせます。
アカネ (wow): お客さんも、いっぱい？
アオイ: 劇場の百倍ほど、と聞いております。
@effect アカネ きらきら
アカネ (smile): ひゃくばい！行こう、いますぐ行こう！
アオイ (smile): ピノは先方が貸してくれます。まずは流れを覚えましょう。
